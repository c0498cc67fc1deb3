namespace NSDateEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSDateEvent.Model;
using NSIAP.View;
using NSReward.Model;

/// <summary>Something of the picnic's store, for crystals or for coins, a few times.</summary>
public sealed class CrystalOfferCard : UIView
{
    [Authored] Image face, icon;
    [Authored] CurrencyView currencyView;
    [Authored] OfferPrice offerPrice;
    [Authored] Label limitText, amountText;
    [Authored] SceneObject sold;
    SceneObject button = null!;
    DateEventCrystalOffer? crystalOffer;
    DateEventOffer? coinOffer;

    protected override void WhenCreated() => DateEventController.Instance.Attach(this);

    public void Setup(DateEventCrystalOffer offer)
    {
        crystalOffer = offer;
        button = currencyView.Object;
        offerPrice.Hide();
        currencyView.SetupMissingColor(offer.Price);
        Setup(offer.Reward, offer.GetID(), offer.PurchaseLimit);
    }

    public void Setup(DateEventOffer offer)
    {
        coinOffer = offer;
        button = offerPrice.Object;
        currencyView.Hide();
        offerPrice.Setup(offer.Offer);
        Setup(offer.Offer.Rewards.OfType<Reward>().First(), offer.GetID(), offer.PurchaseLimit);
    }

    void Setup(Reward reward, string id, int limit)
    {
        var bought = DateEventController.Instance.DateEventHolder.ActiveDateEvent!.GetOfferPurchseCount(id);
        var isSold = bought >= limit;
        icon.LoadSprite(reward.GetSpriteId());
        icon.Color = Color.White.WithAlpha(isSold ? 0.5f : 1);
        amountText.Text = $"x{reward.GetRewardAmount()}";
        limitText.Text = $"{bought}/{limit}";
        face.Sprite = Sprites.Find(isSold ? "card-locked" : "card");
        button.SetActive(!isSold);
        sold.SetActive(isSold);
    }

    [ObserverMethod]
    void OnBuyDateEventCrystalOffer(DateEventCrystalOffer offer)
    {
        if (offer == crystalOffer) Setup(offer);
    }

    [ObserverMethod]
    void OnBuyDateEventOffer(DateEventOffer offer)
    {
        if (offer == coinOffer) Setup(offer);
    }

    void OnTap() => DateEventController.Instance.DateEventHolder.ActiveDateEvent!.BuyDateEventCrystalOffer(crystalOffer!);
    void OnTapDateEventOffer() => offerPrice.Ask();
}
