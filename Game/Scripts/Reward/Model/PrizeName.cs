namespace NSReward.Model;

using NSCopperKettle.Repository;

static class PrizeName
{
    /// <summary>Of heroines only their shards are to be won.</summary>
    public static string Of(Reward reward) =>
        reward is ShardReward ? LocalizationRepository.GetText("ShardsOf", reward.GetLocalizedName()) : reward.GetLocalizedName();

    public static string WithAmount(Reward reward) =>
        reward.GetRewardAmount() > 1 ? $"{reward.GetRewardAmount().ToFormattedString()} {Of(reward)}" : Of(reward);
}
