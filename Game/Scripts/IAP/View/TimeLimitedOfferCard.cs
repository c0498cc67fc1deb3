namespace NSIAP.View;

using NSIAP.Save;

/// <summary>An offer between two dates, with a picture of its own.</summary>
public sealed class TimeLimitedOfferCard : OfferCardView
{
    TimeLimitedOfferInstance? instance;

    protected override TimeSpan Remaining => instance?.Timer?.Remaining ?? TimeSpan.Zero;

    public void Setup(TimeLimitedOfferInstance instance)
    {
        this.instance = instance;
        var offer = instance.TimeLimitedOffer.Offer!;
        SetupVisuals(offer, "", "", default, default);
        Face.ShowPicture(offer.ImageUrl);
    }
}
