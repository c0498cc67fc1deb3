namespace NSIAP.Save;

using NSIAP.Model;

/// <summary>Offers that come once, when their conditions are met, and stay for a while.</summary>
public sealed class PrerequisiteOfferHolder
{
    /// <summary>Bought or over: they never come again.</summary>
    [Saved] List<string> finishedOffers = [];
    [Saved] List<string> seenOffers = [];
    [Saved] List<PrerequisiteOfferInstance> prerequisiteOfferInstances = [];

    public bool ShowNotification => prerequisiteOfferInstances.Exists(instance => !seenOffers.Contains(instance.GetID()));
    public List<PrerequisiteOfferInstance> PrerequisiteOfferInstances => [.. prerequisiteOfferInstances];

    public void Reinstance()
    {
        prerequisiteOfferInstances.RemoveAll(instance => instance.PrerequisiteOffer == null);
        foreach (var instance in PrerequisiteOfferInstances) instance.Reinstance();
        seenOffers.RemoveAll(id => !IsLive(id));
        foreach (var row in PrerequisiteOfferRepository.Instance.GetAll().Where(row => CanStart(row.GetID())).ToList())
            Guard.Run(this, "offer", new PrerequisiteOfferInstance(row).MonitorUnlock);
    }

    public void Add(PrerequisiteOfferInstance instance) => prerequisiteOfferInstances.Add(instance);

    public void End(PrerequisiteOfferInstance instance)
    {
        prerequisiteOfferInstances.Remove(instance);
        finishedOffers.AddUnique(instance.GetID());
    }

    public void BuyOffer(Offer offer)
    {
        if (prerequisiteOfferInstances.Find(instance => instance.GetID() == offer.GetID()) is { } bought) bought.End();
    }

    public void SeeOffers()
    {
        foreach (var instance in prerequisiteOfferInstances) seenOffers.AddUnique(instance.GetID());
    }

    public bool IsOfferPrerequisit(Offer offer) => PrerequisiteOfferRepository.Instance.GetByID(offer.GetID()) != null;
    public bool IsPrerequisitOfferActive(Offer offer) => !finishedOffers.Contains(offer.GetID()) && IsLive(offer.GetID());

    /// <summary>Neither there already nor over.</summary>
    public bool CanStart(string id) => !finishedOffers.Contains(id) && !IsLive(id);
    bool IsLive(string id) => prerequisiteOfferInstances.Exists(instance => instance.GetID() == id);
}
