namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;

public sealed class PrerequisiteOfferHolder
{
    [Saved] List<string> finishedOffers = [], seenOffers = [];
    [Saved] List<PrerequisiteOfferInstance> prerequisiteOfferInstances = [];

    public bool ShowNotification => false;
    public List<PrerequisiteOfferInstance> PrerequisiteOfferInstances => [.. prerequisiteOfferInstances];

    public void Reinstance() { }
    public void Add(PrerequisiteOfferInstance instance) { }
    public void End(PrerequisiteOfferInstance instance) { }
    public void BuyOffer(Offer offer) { }
    public void SeeOffers() { }
    public bool IsOfferPrerequisit(Offer offer) => false;
    public bool IsPrerequisitOfferActive(Offer offer) => false;
}

public sealed class PrerequisiteOfferInstance : Model
{
    [Saved] string id = "";
    [Saved] Timer? timer;
    PrerequisiteOffer? row;

    public override string GetID() => id;
    public PrerequisiteOffer? PrerequisiteOffer => row ??= PrerequisiteOfferRepository.Instance.GetByID(id);
    public Timer? Timer => timer;

    public void Reinstance() { }
    public void MonitorUnlock() { }
}
