namespace NSTownOrder.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;

/// <summary>Times are seconds.</summary>
public sealed class TownOrderSystem : Model
{
    public int merchantLevel, maxDailyOrders, timeCoolDownOrder, timeCoolDownPenaltyOrder, timeBetweenOrders, completedOrdersToReward, completedOrdersCrystalReward;
    [AtLeast(1)] public int timeToCompleteOrder;
    public ShopLevelToCraftCount[] shopLevelToCraftCounts = [];
    public UnlockedQuestsToBlueprintTier[] unlockedQuestsToBlueprintTiers = [];
    public QualityWeights qualityItemWeightReward = new();

    public override string GetID() => "";
    public int MerchantLevel => merchantLevel;
    public int MaxDailyOrders => maxDailyOrders;
    public int TimeToCompleteOrder => timeToCompleteOrder;
    public int TimeCoolDownOrder => timeCoolDownOrder;
    public int TimeCoolDownPenaltyOrder => timeCoolDownPenaltyOrder;
    public int TimeBetweenOrders => timeBetweenOrders;
    public int CompletedOrdersToReward => completedOrdersToReward;
    public Crystal CompletedOrdersCrystalReward => Crystal.ValueOf(completedOrdersCrystalReward);

    /// <summary>Beyond the last row it holds on.</summary>
    public int GetCraftCount(int playerLevel) => (Array.Find(shopLevelToCraftCounts, row => row.shopLevel >= playerLevel) ?? shopLevelToCraftCounts[^1]).craftCount;
    public IntRange GetBlueprintTierRange(int ownedQuests) =>
        (Array.Find(unlockedQuestsToBlueprintTiers, row => row.unlockedQuestsCount >= ownedQuests) ?? unlockedQuestsToBlueprintTiers[^1]).tierRange;
    /// <summary>Drawn.</summary>
    public BlueprintQuality GetWeightBlueprintQuality() =>
        BlueprintQualityRepository.Instance.GetByID(Weighted.Draw(qualityItemWeightReward.rewards, row => row.percentage)!.reward.GetID())!;
}

/// <summary>Holds up to that level of the shop.</summary>
public sealed class ShopLevelToCraftCount
{
    public int shopLevel, craftCount;
    public int ShopLevel => shopLevel;
    public int CraftCount => craftCount;
}

/// <summary>Holds up to that many quests.</summary>
public sealed class UnlockedQuestsToBlueprintTier
{
    public int unlockedQuestsCount;
    public IntRange tierRange = new();
}

/// <summary>What quality lies in a chest.</summary>
public sealed class QualityWeights : Model
{
    public string id = "";
    public QualityWeight[] rewards = [];
    public override string GetID() => id;
}

public sealed class QualityWeight
{
    public float percentage;
    [Refers<BlueprintQuality>] public KeyStringPair reward = new();
}
