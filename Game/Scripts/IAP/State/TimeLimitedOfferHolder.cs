namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;

public sealed class TimeLimitedOfferHolder
{
    [Saved] List<string> seenOffers = [];
    [NotSaved] readonly List<TimeLimitedOfferInstance> live = [];

    public bool ShowNotification => false;
    public List<TimeLimitedOfferInstance> TimeLimitedOfferInstances => [.. live];

    public void Reinstance() { }
    public void TimeLimitedOfferStarts(TimeLimitedOfferInstance instance) { }
    public void TimeLimitedOfferEnds(TimeLimitedOfferInstance instance) { }
    public void BuyOffer(Offer offer) { }
    public void SeeOffers() { }
}

/// <summary>Made anew from the table at every start.</summary>
public sealed class TimeLimitedOfferInstance(TimeLimitedOffer row) : Model
{
    Timer? timer;

    public override string GetID() => row.GetID();
    public TimeLimitedOffer TimeLimitedOffer => row;
    public Timer? Timer => timer;

    public void TimeLimitedOfferStarts() { }
    public void TimeLimitedOfferEnds() => timer = null;
}
