namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;

public sealed class CollectionOffersHolder
{
    [Saved] CollectionOffersInstance dailyOffers = new(), weeklyOffers = new(), monthlyOffers = new();

    public CollectionOffersInstance DailyOffers => dailyOffers;
    public CollectionOffersInstance WeeklyOffers => weeklyOffers;
    public CollectionOffersInstance MonthlyOffers => monthlyOffers;
    public bool Seen => true;

    public void Reinstance() { }
    public bool ContainsOffer(Offer offer) => false;
    public bool IsOfferBought(Offer offer) => false;
}

/// <summary>No model: three of them attach to one controller.</summary>
public sealed class CollectionOffersInstance : IObserver
{
    [Saved] List<string> currentOffers = [], completedOffers = [], boughtOffers = [];
    [Saved] Timer? timer;
    [Saved] string hash = "";
    [Saved] bool seen;

    public List<Offer?> CurrentOffers => [.. currentOffers.Select(OfferRepository.Instance.GetByID)];
    public List<string> BoughtOffers => [.. boughtOffers];
    public Timer? Timer => timer;
    public bool Seen { get => seen; set => seen = value; }

    public void Reinstance(List<string> collectionOffers, int offersCount, Func<TimeSpan> getTimeSpan, Action onRestart) { }
}
