namespace NSCardFlipEvent.View;

using NSCopperKettle.Model;
using NSFairs.View;
using NSIAP.Model;

public sealed class CardFlipFreeEventOfferCard : FairOfferCard
{
    /// <param name="end">All offers of an event end with it: its store shows when.</param>
    public void Setup(Offer offer, Timer end) => Setup(offer);
}
