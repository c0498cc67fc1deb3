namespace NSIAP.Model;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>What the store has only one of.</summary>
public sealed class IapSystem : Model
{
    [Refers<Offer>] public string firstTimeOfferId = "";
    public float subscriptionCrystalsModifier;
    [Refers<Offer>] public string[] subscriptionCrystalsModifierOffers = [];
    public PeriodicOffer[] dailyOffers = [];
    public int dailyOffersCount;
    public PeriodicOffer[] weeklyOffers = [];
    public int weeklyOffersCount;
    public PeriodicOffer[] monthlyOffers = [];
    public int monthlyOffersCount;

    public override string GetID() => "";
    public string FirstTimeOfferId => firstTimeOfferId;
    public float SubscriptionCrystalsModifier => subscriptionCrystalsModifier;
    public List<string> SubscriptionCrystalsModifierOffers => [.. subscriptionCrystalsModifierOffers];
    public int DailyOffersCount => dailyOffersCount;
    public int WeeklyOffersCount => weeklyOffersCount;
    public int MonthlyOffersCount => monthlyOffersCount;
    public List<string> DailyOffers => [.. dailyOffers.Select(o => o.id)];
    public List<string> WeaklyOffers => [.. weeklyOffers.Select(o => o.id)];
    public List<string> MonthlyOffers => [.. monthlyOffers.Select(o => o.id)];

    public PeriodicOffer? GetPeriodicOffer(string offerId) =>
        dailyOffers.Concat(weeklyOffers).Concat(monthlyOffers).FirstOrDefault(o => o.id == offerId);
}

/// <summary>How one of the rotating offers is presented.</summary>
public sealed class PeriodicOffer : Model
{
    [Refers<Offer>] public string id = "";
    [SpriteId] public string backgroundImage = "";
    [Loaded(typeof(SceneObject))] public string girlImage = "";
    public Vector2 girlPosition, girlSize;

    public override string GetID() => id;
}
