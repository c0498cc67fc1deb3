namespace NSWheelRollEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSFairs.View;

/// <summary>Anchors for coins.</summary>
public sealed class WheelRollEventStore : UIView
{
    [Authored] WheelRollEventOfferCard wheelRollEventOfferCard;
    [Authored] TimerTextView time;
    readonly List<WheelRollEventOfferCard> cards = [];

    protected override void WhenEnabled()
    {
        if (WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance is not { } week) return;
        time.Setup(week.Timer!);
        Fill(wheelRollEventOfferCard, cards, week.WheelRollEvent.LimitOffers.FindAll(offer => !week.IsOffersLimitReach(offer.GetID())), (card, offer) => card.Setup(offer));
    }
}

public sealed class WheelRollEventOfferCard : LimitedOfferCard
{
    protected override int GetPurchaseCount(string offerId) =>
        WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance?.GetPurchaseCount(offerId) ?? 0;
}
