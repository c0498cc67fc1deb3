namespace NSTappingEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSFairs.View;
using NSIAP;
using NSIAP.Model;

/// <summary>A bundle, once for each player.</summary>
public sealed class IapOfferCard : FairOfferCard
{
    protected override void WhenCreated() => IAPController.Instance.Attach(this);

    public new void Setup(Offer offer)
    {
        base.Setup(offer);
        LimitText.SetLocalize("StageOnce");
    }

    [ObserverMethod]
    void OnBuyOffer(Offer offer)
    {
        if (offer == Offer) Hide();
    }
}
