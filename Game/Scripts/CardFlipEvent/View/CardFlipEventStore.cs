/*
 * Lists the running event's offers whenever the view is enabled, without those whose limit is
 * reached; the filter runs only then, so a purchase made meanwhile doesn't rebuild the list.
 */
namespace NSCardFlipEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>Flames for coins.</summary>
public sealed class CardFlipEventStore : UIView
{
    [Authored] CardFlipEventOfferCard offerCard;
    [Authored] TimerTextView time;
    readonly List<CardFlipEventOfferCard> cards = [];

    protected override void WhenEnabled()
    {
        if (CardFlipEventController.Instance.CardFlipEventHolder.CardFlipEventInstance is not { } running) return;
        time.Setup(running.Timer!);
        Fill(offerCard, cards, running.CardFlipEvent.LimitOffers.FindAll(offer => !running.IsOffersLimitReach(offer.GetID())), (card, offer) => card.Setup(offer));
    }
}
