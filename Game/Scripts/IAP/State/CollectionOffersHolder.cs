namespace NSIAP.Save;

using NSIAP.Model;

/// <summary>The offers of the day, the week and the month.</summary>
public sealed class CollectionOffersHolder
{
    [Saved] CollectionOffersInstance dailyOffers = new(), weeklyOffers = new(), monthlyOffers = new();

    public CollectionOffersInstance DailyOffers => dailyOffers;
    public CollectionOffersInstance WeeklyOffers => weeklyOffers;
    public CollectionOffersInstance MonthlyOffers => monthlyOffers;
    CollectionOffersInstance[] All => [dailyOffers, weeklyOffers, monthlyOffers];
    public bool Seen => All.All(period => period.Seen);

    public CollectionOffersInstance Of(CollectionOffersType type) => All[(int)type];

    public void Reinstance()
    {
        var (system, clock, store) = (IapSystemRepository.Instance.IapSystem, TimerController.Instance, IAPController.Instance);
        dailyOffers.Reinstance(system.DailyOffers, system.DailyOffersCount, clock.GetTimeToTomorrow, store.DailyOffersRestart);
        weeklyOffers.Reinstance(system.WeaklyOffers, system.WeeklyOffersCount, clock.GetTimeToNextWeek, store.WeeklyOffersRestart);
        monthlyOffers.Reinstance(system.MonthlyOffers, system.MonthlyOffersCount, clock.GetTimeToNextMonth, store.MonthlyOffersRestart);
    }

    public bool ContainsOffer(Offer offer) => All.Any(period => period.Shows(offer));
    public bool IsOfferBought(Offer offer) => All.Any(period => period.IsBought(offer));
}
