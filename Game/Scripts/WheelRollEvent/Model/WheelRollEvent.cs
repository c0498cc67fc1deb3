namespace NSWheelRollEvent.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameTask.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

public sealed class WheelRollEvent : WeeklyModel
{
    public const string RollCurrencyId = "WheelRollEventRoll", ShopCurrencyId = "WheelRollEventShop";

    /// <summary>Whose small figure tells of the wheel.</summary>
    [Loaded(typeof(SceneObject))] public string chibi = "";
    public int leaderboardCount, rollPrice, refreshShopPrice;
    /// <summary>What the best of the other shops reaches; the server reads it.</summary>
    public int rivalScore;
    public KeyFloatPair[] wheelGroups = [];
    public List<WeightRewards<SlotWeightReward>> wheelRewardsGroups = [];
    /// <summary>Offers, and how often each can be bought.</summary>
    [Refers<Offer>] public KeyIntPair[] limitOffers = [];
    public WheelRollEventLeaderboardReward[] leaderboardRewards = [];
    public WheelRollEventShopOffer[] shopOffers = [];
    /// <summary>Chains of missions.</summary>
    [Refers<GameTask>] public ListString[] gameTasks = [];
    public string[] shopOffersGroups = [];
    public List<WheelRollEventShopOfferGroup> shopOffersGroupRewards = [];

    public Currency RollCostSingle => new(rollPrice, RollCurrencyId);
    public Currency RollCostTen => new(rollPrice * 10L, RollCurrencyId);
    public Currency RefreshShopCost => new(refreshShopPrice, ShopCurrencyId);

    /// <summary>So many turns at once, up to ten.</summary>
    public (int count, Currency cost) GetMaxRollInfo(long balance)
    {
        var count = rollPrice > 0 ? (int)Math.Min(balance / rollPrice, 10) : 0;
        return (count, new Currency((long)rollPrice * count, RollCurrencyId));
    }

    public string GetWheelGroupKey() => Weighted.Draw(wheelGroups, group => group.Value)!.GetID();
    public SlotWeightReward GetWheelRewardFromGroup(string groupKey) => Group(groupKey)!.GetRandomRewardByType()!;
    public SlotWeightReward? GetWheelRewardFromGroupAndIndex(string groupKey, int slot) => Group(groupKey)?.Rewards.Find(reward => reward.Slot == slot);
    WeightRewards<SlotWeightReward>? Group(string key) => wheelRewardsGroups.Find(group => group.GetID() == key);
    public List<SlotWeightReward> WheelRewards => [.. wheelRewardsGroups.SelectMany(group => group.rewards)];
    /// <param name="place">From 0.</param>
    public List<Reward> GetLeaderboardRewards(int place) => leaderboardRewards.FirstOrDefault(row => row.IntRage.InRange(place))?.Rewards ?? [];
    public List<KeyIntPair> LimitOffers => [.. limitOffers];
    public List<Offer> Offers => [.. limitOffers.Select(limit => OfferRepository.Instance.GetByID(limit.GetID())).OfType<Offer>()];
    public List<ListString> GameTasks => [.. gameTasks];
    public List<string> WheelShopOffersCategories => [.. shopOffersGroups];
    public WheelRollEventShopOfferGroup? GetShopOffersGroupById(string id) => shopOffersGroupRewards.Find(group => group.GetID() == id);
}

public sealed class WheelRollEventLeaderboardReward : PlaceRewards;

/// <summary>Something the quay sells for shells.</summary>
public sealed class WheelRollEventShopOffer : Offer
{
    [AtLeast(1)] public int purchaseLimit;
    public Currency ShopPrice => new(price, WheelRollEvent.ShopCurrencyId);
}

public sealed class WheelRollEventShopOfferGroup : Model
{
    public string id = "";
    public WheelRollEventShopOffer[] rewards = [];

    public override string GetID() => id;
    public List<WheelRollEventShopOffer> ShopOffers => [.. rewards];
}
