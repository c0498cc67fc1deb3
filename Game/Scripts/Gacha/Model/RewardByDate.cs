namespace NSGacha.Model;

using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>What a banner gives between two dates. A draw picks a group first, then a reward of that group.</summary>
public sealed class RewardByDate : StartEndDateModel
{
    /// <summary>Tells players when it ends.</summary>
    [TextKey] public string startEndDate = "";
    [PictureFile] public string imageUrl = "";
    [KindOf<Reward>] public List<KeyStringPair> pityRewards = [];
    public List<WeightReward> chestRewards = [];
    public List<KeyFloatPair> rewardGroupWeight = [];
    public WeightRewards<WeightReward>[] rewards = [];

    public string StartEndDate => startEndDate;
    public List<KeyStringPair> PityRewards => [.. pityRewards];
    public List<WeightReward> ChestRewards => [.. chestRewards];
    public List<WeightRewards<WeightReward>> Rewards => [.. rewards];

    /// <summary>The heroine who has a group of her own.</summary>
    public string? FeaturedCustomerId => rewards.Select(group => group.rewards is [var only] ? ShardReward.HeroineOf(only.Reward) : null).FirstOrDefault(heroine => heroine != null);

    public string GetrewardGroupId() => Weighted.Draw(rewardGroupWeight, group => group.Value)?.GetID() ?? "";

    public KeyStringPair? GetRandomReward()
    {
        var id = GetrewardGroupId();
        return Array.Find(rewards, group => group.id == id)?.GetRandomReward();
    }
}
