namespace NSReward.Model;

using NSCopperKettle.Repository;

static class PrizeName
{
    /// <summary>Of heroines only their shards are to be won.</summary>
    public static string Of(Reward reward) => Of(reward, reward.GetRewardAmount());

    /// <summary>Several rewards can stand on one card: then there are more than each of them brings.</summary>
    public static string Of(Reward reward, int amount) =>
        reward is ShardReward ? LocalizationRepository.GetText("ShardsOf", reward.GetLocalizedName()) : reward.NameFor(amount);

    public static string WithAmount(Reward reward) =>
        reward.GetRewardAmount() > 1 ? $"{reward.GetRewardAmount().ToFormattedString()} {Of(reward)}" : Of(reward);
}
