namespace NSTownOrder.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;

/// <summary>Times are seconds.</summary>
public sealed class TownOrderSystem : Model
{
    public int merchantLevel, maxDailyOrders, timeToCompleteOrder, timeCoolDownOrder, timeCoolDownPenaltyOrder, timeBetweenOrders, completedOrdersToReward, completedOrdersCrystalReward;
    public ShopLevelToCraftCount[] shopLevelToCraftCounts = [];
    public UnlockedQuestsToBlueprintTier[] unlockedQuestsToBlueprintTiers = [];
    public WeightRewards<WeightQuality> qualityItemWeightReward = new();

    public override string GetID() => "";
    public int MerchantLevel => merchantLevel;
    public int MaxDailyOrders => maxDailyOrders;
    public int TimeToCompleteOrder => timeToCompleteOrder;
    public int TimeCoolDownOrder => timeCoolDownOrder;
    public int TimeCoolDownPenaltyOrder => timeCoolDownPenaltyOrder;
    public int TimeBetweenOrders => timeBetweenOrders;
    public int CompletedOrdersToReward => completedOrdersToReward;
    public Crystal CompletedOrdersCrystalReward => Crystal.ValueOf(completedOrdersCrystalReward);

    public int GetCraftCount(int playerLevel) => 1;
    public IntRange GetBlueprintTierRange(int ownedQuests) => new(1, 1);
    /// <summary>Drawn.</summary>
    public BlueprintQuality GetWeightBlueprintQuality() => BlueprintQualityRepository.Instance.BasicQuality;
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
    public int UnlockedQuestsCount => unlockedQuestsCount;
    public IntRange TierRange => tierRange;
}

/// <summary>The quality of what lies in a chest, with its weight.</summary>
public sealed class WeightQuality : Weighted
{
    [Refers<BlueprintQuality>] public KeyStringPair reward = new();
    public string Quality => reward.GetID();
}
