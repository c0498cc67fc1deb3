namespace NSIAP.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSIAP.Model;
using NSServer;

/// <summary>What an offer costs, on the button that asks for it. What is free has no coin, and what is paid for and not yet here no price.</summary>
public sealed class OfferPrice : UIView
{
    [Authored] SceneObject coin;
    [Authored] Label priceText;
    /// <summary>For the question about what has no picture among its rewards.</summary>
    [Authored] string picture = "";
    Offer? offer;
    bool isOnItsWay;

    public void Setup(Offer offer)
    {
        this.offer = offer;
        Show();
        Refresh(offer);
    }

    void Refresh(Offer offer)
    {
        isOnItsWay = Server.Instance.IsOnItsWay(offer);
        coin.SetActive(offer.Price > 0 && !isOnItsWay);
        priceText.SetLocalize(() => isOnItsWay ? LocalizationRepository.GetText("OnItsWay") : offer.LocalizedPrice);
        Require<Button>().Interactable = !isOnItsWay;
    }

    protected override void EachFrame()
    {
        if (offer != null && Server.Instance.IsOnItsWay(offer) != isOnItsWay) Refresh(offer);
    }

    /// <summary>The question lasts as long as this price stands for the same offer.</summary>
    /// <param name="isMeant">False once it would buy something else, though the offer is the same.</param>
    public void Ask(Func<bool>? isMeant = null)
    {
        var asked = offer!;
        var thing = asked.Rewards.Select(reward => reward.GetSpriteId()).FirstOrDefault(id => id.Length > 0) ?? picture;
        IAPController.Instance.StartBuyOffer(asked, new Topic(thing, () => offer == asked && isMeant?.Invoke() != false) { Name = asked.Title });
    }
}
