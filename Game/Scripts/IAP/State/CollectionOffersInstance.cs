namespace NSIAP.Save;

using System.Security.Cryptography;
using System.Text;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;

/// <summary>
/// A few offers of a pool, in its order; all have had their turn before one comes back. No model: three of them attach to one
/// controller.
/// </summary>
public sealed class CollectionOffersInstance : IObserver
{
    [Saved] List<string> currentOffers = [], completedOffers = [], boughtOffers = [];
    [Saved, Dated] Timer? timer;
    /// <summary>Of the pool at the last change.</summary>
    [Saved] string hash = "";
    [Saved] bool seen;
    [NotSaved] List<string> pool = [];
    [NotSaved] int offersCount;
    [NotSaved] Func<TimeSpan>? getTimeSpan;
    [NotSaved] Action? onRestart;

    public List<Offer?> CurrentOffers => [.. currentOffers.Select(OfferRepository.Instance.GetByID)];
    public List<string> BoughtOffers => [.. boughtOffers];
    public Timer? Timer => timer;
    public bool Seen { get => seen; set => seen = value; }

    public bool Shows(Offer offer) => currentOffers.Contains(offer.GetID());
    public bool IsBought(Offer offer) => boughtOffers.Contains(offer.GetID());

    public void Reinstance(List<string> collectionOffers, int offersCount, Func<TimeSpan> getTimeSpan, Action onRestart)
    {
        (pool, this.offersCount, this.getTimeSpan, this.onRestart) = (collectionOffers, offersCount, getTimeSpan, onRestart);
        IAPController.Instance.Attach(this);
        ReplaceMissing();
        if (timer is { Initialized: true }) timer.Resume(Start, Change, getTimeSpan());
        else Change();
    }

    /// <summary>What the tables no longer have makes room for others.</summary>
    void ReplaceMissing()
    {
        completedOffers.RemoveAll(id => !IsValid(id));
        currentOffers.RemoveAll(id => !IsValid(id));
        for (var i = currentOffers.Count; i < offersCount; i++) AddOffer();
    }

    bool IsValid(string id) => pool.Contains(id) && OfferRepository.Instance.GetByID(id) != null;

    void Start(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(Change);
    }

    void Change()
    {
        timer?.Cancel();
        seen = false;
        completedOffers.AddRange(currentOffers);
        var poolNow = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join(',', pool))));
        if (poolNow != hash)
        {
            hash = poolNow;
            completedOffers.Clear();
        }
        boughtOffers.Clear();
        currentOffers.Clear();
        for (var i = 0; i < offersCount; i++) AddOffer();
        // The new end first: whoever hears of the change shows it.
        Start(getTimeSpan!());
        onRestart!();
    }

    void AddOffer()
    {
        if (completedOffers.Count + currentOffers.Count >= pool.Count) completedOffers.Clear();
        if (pool.Find(id => !completedOffers.Contains(id) && !currentOffers.Contains(id)) is { } next) currentOffers.Add(next);
    }

    [ObserverMethod]
    void OnBuyOffer(Offer offer)
    {
        if (Shows(offer)) boughtOffers.Add(offer.GetID());
    }
}
