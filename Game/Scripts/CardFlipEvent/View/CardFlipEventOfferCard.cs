/*
 * Gives the base card the purchase count from the running lantern event, or 0 without one.
 */
namespace NSCardFlipEvent.View;

using NSFairs.View;

public sealed class CardFlipEventOfferCard : LimitedOfferCard
{
    protected override int GetPurchaseCount(string offerId) =>
        CardFlipEventController.Instance.CardFlipEventHolder.CardFlipEventInstance?.GetPurchaseCount(offerId) ?? 0;
}
