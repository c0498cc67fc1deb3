/*
 * Fills the cards from the running free event whenever the view is enabled, and gives its timer to
 * the clock and the cards; with no event running it leaves both as they were.
 */
namespace NSCardFlipEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>Spoons for coins.</summary>
public sealed class CardFlipEventFreeStore : UIView
{
    [Authored] CardFlipFreeEventOfferCard offerCard;
    [Authored] TimerTextView time;
    readonly List<CardFlipFreeEventOfferCard> cards = [];

    protected override void WhenEnabled()
    {
        if (CardFlipEventController.Instance.CardFlipEventHolder.CardFlipFreeEventInstance is not { } running) return;
        time.Setup(running.Timer!);
        Fill(offerCard, cards, running.CardFlipFreeEvent.Offers, (card, offer) => card.Setup(offer, running.Timer!));
    }
}
