namespace NSIAP.View;

using NSCopperKettle.Base;
using NSIAP.Model;

/// <summary>What an offer costs, on its button. What is free has no coin.</summary>
public sealed class OfferPrice : UIView
{
    [Authored] SceneObject coin;
    [Authored] Label priceText;

    public void Setup(Offer offer)
    {
        Show();
        coin.SetActive(offer.Price > 0);
        priceText.SetLocalize(() => offer.LocalizedPrice);
    }
}
