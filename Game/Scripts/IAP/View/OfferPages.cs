namespace NSIAP.View;

using NSIAP.Model;
using NSIAP.Save;

/// <summary>The offers of the day, the week or the month.</summary>
public sealed class CollectionOffersWindow : OffersPage<CollectionOfferCard, Offer>
{
    [Authored] CollectionOffersType type;

    CollectionOffersInstance Period => IAPController.Instance.CollectionOffersHolder.Of(type);
    protected override List<Offer> Rows => [.. Period.CurrentOffers.OfType<Offer>()];
    protected override void Setup(CollectionOfferCard card, Offer row) => card.Setup(row, Period, type);

    /// <summary>Also those that come while the page is open.</summary>
    protected override void EachFrame()
    {
        base.EachFrame();
        if (Period.Seen) return;
        Period.Seen = true;
        IAPController.Instance.CollectionOffersSeen();
    }
}

/// <summary>Offers that the player's progress has opened.</summary>
public sealed class PrerequisiteOffersWindow : OffersPage<PrerequisiteOfferCard, PrerequisiteOfferInstance>
{
    protected override List<PrerequisiteOfferInstance> Rows =>
        IAPController.Instance.PrerequisiteOfferHolder.PrerequisiteOfferInstances.FindAll(instance => instance.PrerequisiteOffer?.Offer != null);

    protected override void Setup(PrerequisiteOfferCard card, PrerequisiteOfferInstance row) => card.Setup(row);
}

/// <summary>Offers between two dates.</summary>
public sealed class TimeLimitedOffersWindow : OffersPage<TimeLimitedOfferCard, TimeLimitedOfferInstance>
{
    protected override List<TimeLimitedOfferInstance> Rows =>
        IAPController.Instance.TimeLimitedOfferHolder.TimeLimitedOfferInstances.FindAll(instance => instance.TimeLimitedOffer.Offer != null);

    protected override void Setup(TimeLimitedOfferCard card, TimeLimitedOfferInstance row) => card.Setup(row);
}

/// <summary>The offers of one fair.</summary>
public sealed class NewCollectionOffersWindow : OffersPage<NewCollectionOfferCard, CollectionOffer>
{
    CollectionOffers? collection;

    protected override List<CollectionOffer> Rows => collection?.Offers.FindAll(offer => offer.Active && offer.Offer != null) ?? [];
    protected override void Setup(NewCollectionOfferCard card, CollectionOffer row) => card.Setup(row);

    public void Setup(CollectionOffers collection)
    {
        this.collection = collection;
        Show();
    }
}
