namespace NSWheelRollEvent.Save;

using NSWheelRollEvent.Model;

/// <summary>What the stall sells for shells: of each group one offer after the other, then a new round from anywhere.</summary>
public sealed partial class WheelRollEventInstance
{
    /// <summary>What each shelf still shows before its round is over, the offer on sale first.</summary>
    [NotSaved] Queue<int>[] shopOffersQueue = [];

    static WheelRollEventHolder Holder => WheelRollEventController.Instance.WheelRollEventHolder;

    int CountOffers(int category) =>
        WheelRollEvent.GetShopOffersGroupById(WheelRollEvent.shopOffersGroups[category])?.rewards.Length ?? 0;

    void InitializeShops()
    {
        shopOffersQueue = [.. WheelRollEvent.shopOffersGroups.Select(_ => new Queue<int>())];
        for (var i = 0; i < shopOffersQueue.Length; i++)
        {
            var (count, saved) = (CountOffers(i), Holder.GetShopOfferIndexAt(i));
            // A group can have become shorter since last week.
            if (count > 0) StartRound(i, saved < 0 ? Chance.Range(0, count) : saved % count);
        }
    }

    void StartRound(int category, int first)
    {
        var count = CountOffers(category);
        Holder.SetShopOfferIndex(category, first);
        shopOffersQueue[category] = new(Enumerable.Range(first, count).Select(index => index % count));
    }

    public void RefreshShop()
    {
        boughtShopOffers.Clear();
        for (var i = 0; i < shopOffersQueue.Length; i++)
        {
            shopOffersQueue[i].TryDequeue(out _);
            if (shopOffersQueue[i].TryPeek(out var next)) Holder.SetShopOfferIndex(i, next);
            else if (CountOffers(i) is > 0 and var count) StartRound(i, Chance.Range(0, count));
        }
    }

    public void AddBoughtShopOffer(WheelRollEventShopOffer offer) => boughtShopOffers.Add(offer.GetID());
    public int GetOfferPurchasedCount(WheelRollEventShopOffer offer) => boughtShopOffers.Count(id => id == offer.GetID());
}
