namespace NSIAP.Save;

using NSIAP.Model;

/// <summary>Offers between two dates, each bought once at most.</summary>
public sealed class TimeLimitedOfferHolder
{
    [Saved] List<string> seenOffers = [];
    [NotSaved] readonly List<TimeLimitedOfferInstance> live = [];

    public bool ShowNotification => live.Exists(instance => !seenOffers.Contains(instance.GetID()));
    public List<TimeLimitedOfferInstance> TimeLimitedOfferInstances => [.. live];

    public void Reinstance()
    {
        live.Clear();
        foreach (var row in TimeLimitedOfferRepository.Instance.GetAll().ToList())
            if (!row.Finished && !IAPController.Instance.IapHolder.IsOfferBought(row.GetID())) new TimeLimitedOfferInstance(row).Begin();
        seenOffers.RemoveAll(id => TimeLimitedOfferRepository.Instance.GetByID(id) is not { Active: true });
    }

    public void TimeLimitedOfferStarts(TimeLimitedOfferInstance instance) => live.Add(instance);

    public void TimeLimitedOfferEnds(TimeLimitedOfferInstance instance)
    {
        live.Remove(instance);
        seenOffers.Remove(instance.GetID());
    }

    public void BuyOffer(Offer offer) => live.Find(instance => instance.GetID() == offer.GetID())?.TimeLimitedOfferEnds();

    public void SeeOffers()
    {
        foreach (var instance in live) seenOffers.AddUnique(instance.GetID());
    }
}
