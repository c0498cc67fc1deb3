namespace NSIAP.View;

using NSIAP.Save;

/// <summary>An offer that the player's progress has opened.</summary>
public sealed class PrerequisiteOfferCard : OfferCardView
{
    PrerequisiteOfferInstance? instance;

    protected override TimeSpan Remaining => instance?.Timer?.Remaining ?? TimeSpan.Zero;

    public void Setup(PrerequisiteOfferInstance instance)
    {
        this.instance = instance;
        var row = instance.PrerequisiteOffer!;
        SetupVisuals(row.Offer!, row.BackgroundImage, row.GirlImage, row.GirlPosition, row.GirlSize);
    }
}
