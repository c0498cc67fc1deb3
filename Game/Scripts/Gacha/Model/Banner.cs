namespace NSGacha.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>What can be wished for, and what a wish costs. Which rewards there are depends on the date.</summary>
public sealed class Banner : Model
{
    public string id = "";
    [SpriteId] public string currencyId = "";
    /// <summary>In tickets for each wish.</summary>
    public int rollTicketPrice;
    /// <summary>In crystals for each missing ticket; 0 sells none.</summary>
    public int ticketCrystalPrice;
    /// <summary>One wish a day is free.</summary>
    public bool freeRollTime;
    public int neededForChest;
    /// <summary>Of the very first wish.</summary>
    public List<WeightReward> tutorialRewards = [];
    /// <summary>Without a list that of the period holds; an empty one promises nothing.</summary>
    [KindOf<Reward>] public KeyStringPair[]? pityRewards;
    public RewardByDate[] rewardByDates = [];

    public override string GetID() => id;
    public string CurrencyId => currencyId;
    public int RollTicketPrice => rollTicketPrice;
    public int TicketCrystalPrice => ticketCrystalPrice;
    public bool FreeRollTime => freeRollTime;
    public int NeededForChest => neededForChest;
    public List<WeightReward> TutorialRewards => [.. tutorialRewards];
    public List<RewardByDate> RewardByDates => [.. rewardByDates];

    public RewardByDate? ActiveRewardByDate => Array.Find(rewardByDates, period => period.Active);
    public List<WeightReward> Rewards => [.. ActiveRewardByDate?.Rewards.SelectMany(group => group.rewards) ?? []];
    public List<WeightReward> ChestRewards => ActiveRewardByDate?.ChestRewards ?? [];
    public List<KeyStringPair> PityRewards => pityRewards != null ? [.. pityRewards] : ActiveRewardByDate?.PityRewards ?? [];
    /// <summary>Some of what is promised can be drawn at all.</summary>
    public bool ArePityRewardsValid => Rewards.Exists(row => IsPromised(row.Reward));
    public string? FeaturedCustomerId => ActiveRewardByDate?.FeaturedCustomerId;
    public string StartEndDate => ActiveRewardByDate?.StartEndDate ?? "";
    public bool IsTutorial => tutorialRewards.Count > 0;
    public bool CanBuyForCrystal => ticketCrystalPrice > 0;
    public KeyStringPair? RandomBannerReward => ActiveRewardByDate?.GetRandomReward();

    public bool Brings(string heroine) => Rewards.Exists(row => ShardReward.HeroineOf(row.Reward) == heroine);

    public KeyStringPair? GetRandomReward(List<WeightReward> rewards) => Weighted.Draw(rewards, row => row.Percentage)?.Reward;

    /// <summary>Ten wishes in a row hold at least one of these. The arguments decide: "Maren|10" is not "Maren|5".</summary>
    public bool IsPromised(KeyStringPair? reward) => reward is not null && PityRewards.Exists(pity => pity.Value == reward.Value);
}
