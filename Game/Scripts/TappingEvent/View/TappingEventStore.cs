namespace NSTappingEvent.View;

using NSCopperKettle.Base;
using NSIAP;

/// <summary>Presents for crystals bring friendship; bundles cost coins.</summary>
public sealed class TappingEventStore : UIView
{
    [Authored] IntimacyOfferCard intimacyOfferCard;
    [Authored] IapOfferCard iapOfferCard;
    readonly List<IntimacyOfferCard> intimacyOfferCards = [];
    readonly List<IapOfferCard> iapOfferCards = [];

    protected override void WhenEnabled()
    {
        if (TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent?.TappingEvent is not { } row) return;
        Fill(intimacyOfferCard, intimacyOfferCards, row.CrystalOffers, (card, pack) => card.Setup(pack));
        Fill(iapOfferCard, iapOfferCards, row.Offers.FindAll(offer => !IAPController.Instance.IapHolder.IsOfferBought(offer.GetID())), (card, offer) => card.Setup(offer));
    }
}
