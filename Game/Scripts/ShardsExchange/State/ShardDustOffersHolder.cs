namespace NSShardsExchange.Save;

using NSCopperKettle.Model;
using NSShardsExchange.Model;

/// <summary>What was bought for dust since Monday.</summary>
public sealed class ShardDustOffersHolder
{
    /// <summary>One id for each purchase.</summary>
    [Saved] List<string> purchasedOffers = [];
    [Saved] bool seen;
    [Saved, Dated] Timer? timer;

    public bool IsRefreshable => purchasedOffers.Count > 0;
    public bool Seen { get => seen; set => seen = value; }
    public Timer? Timer => timer;

    public void Reinstance()
    {
        if (timer is { Initialized: true }) timer.Resume(SetupTimer, TimerCompleted, TimerController.Instance.GetTimeToNextWeek());
        else SetupTimer(TimerController.Instance.GetTimeToNextWeek());
    }

    void SetupTimer(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(TimerCompleted);
    }

    void TimerCompleted()
    {
        ClearOffers();
        seen = false;
        ShardsExchangeController.Instance.NotifyOffersRefreshed();
    }

    public void BuyOffer(ShardDustOffer offer) => purchasedOffers.Add(offer.GetID());
    public int GetOfferPurchasedCount(ShardDustOffer offer) => purchasedOffers.Count(id => id == offer.GetID());
    public bool IsSoldOut(ShardDustOffer offer) => GetOfferPurchasedCount(offer) >= offer.PurchaseLimit;

    public void ClearOffers()
    {
        purchasedOffers.Clear();
        timer?.Cancel();
        SetupTimer(TimerController.Instance.GetTimeToNextWeek());
    }
}
