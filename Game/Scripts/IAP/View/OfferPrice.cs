namespace NSIAP.View;

using NSCopperKettle.Base;
using NSIAP.Model;

/// <summary>What an offer costs, on the button that asks for it. What is free has no coin.</summary>
public sealed class OfferPrice : UIView
{
    [Authored] SceneObject coin;
    [Authored] Label priceText;
    /// <summary>For the question about what has no picture among its rewards.</summary>
    [Authored] string picture = "";
    Offer? offer;

    public void Setup(Offer offer)
    {
        this.offer = offer;
        Show();
        coin.SetActive(offer.Price > 0);
        priceText.SetLocalize(() => offer.LocalizedPrice);
    }

    /// <summary>The question lasts as long as this price stands for the same offer.</summary>
    public void Ask()
    {
        var asked = offer!;
        var thing = asked.Rewards.Select(reward => reward.GetSpriteId()).FirstOrDefault(id => id.Length > 0) ?? picture;
        IAPController.Instance.StartBuyOffer(asked, new Topic(thing, () => offer == asked) { Name = asked.Title });
    }
}
