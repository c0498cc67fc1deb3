namespace NSTappingEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSIAP;
using NSTappingEvent.Save;

/// <summary>Presents for crystals bring friendship; bundles cost coins.</summary>
public sealed class TappingEventStore : UIView
{
    [Authored] IntimacyOfferCard intimacyOfferCard;
    [Authored] IapOfferCard iapOfferCard;
    readonly List<IntimacyOfferCard> intimacyOfferCards = [];
    readonly List<IapOfferCard> iapOfferCards = [];

    protected override void WhenCreated() => TappingEventController.Instance.Attach(this);

    protected override void WhenEnabled()
    {
        if (TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent?.TappingEvent is not { } row) return;
        Fill(intimacyOfferCard, intimacyOfferCards, row.CrystalOffers, (card, pack) => card.Setup(pack));
        Fill(iapOfferCard, iapOfferCards, row.Offers.FindAll(offer => !IAPController.Instance.IapHolder.IsOfferBought(offer.GetID())), (card, offer) => card.Setup(offer));
        TellFriend();
    }

    [ObserverMethod]
    void OnIntimacyIncreased(TappingEventInstance show)
    {
        if (Object.Active) TellFriend();
    }

    /// <summary>Whoever goes on buying then wants the presents.</summary>
    static void TellFriend()
    {
        if (TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent is { IsFriendForGood: true }) InfoText.Instance.ShowInfoLocalizedText("StageFriendsForGood", 3);
    }
}
