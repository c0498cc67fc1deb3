namespace NSFairs.View;

using NSCopperKettle.Base;

/// <summary>A store's offers, side by side. Once they are all bought, a line says what brings more.</summary>
public sealed class OfferRow : UIView
{
    [Authored] SceneObject offers, allBought;

    protected override void EachFrame() => allBought.SetActive(!offers.Children.Any(offer => offer.ActiveSelf));
}
