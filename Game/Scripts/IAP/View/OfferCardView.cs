namespace NSIAP.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSIAP.Model;

/// <summary>One offer of a kind, on the sheet of a page. It asks again after everything that was told: a purchase may have changed it.</summary>
public abstract class OfferCardView : UIView
{
    int told;

    protected OfferFace Face => Require<OfferFace>();
    protected Offer? Offer { get; private set; }
    protected abstract TimeSpan Remaining { get; }

    protected void SetupVisuals(Offer offer, string backgroundImage, string girlImage, Vector2 girlPosition, Vector2 girlSize)
    {
        Offer = offer;
        Show();
        Face.ShowPerson(backgroundImage, girlImage, girlPosition, girlSize);
        Face.Setup(offer);
        Refresh();
    }

    protected virtual void Refresh()
    {
        Face.ShowCount(0);
        Face.ShowState(canBuy: true, "");
    }

    protected override void EachFrame()
    {
        Face.ShowTime(Remaining);
        if (told == Notifier.Told) return;
        told = Notifier.Told;
        Refresh();
    }
}
