namespace NSWheelRollEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSReward.Model;
using NSWheelRollEvent.Model;

/// <summary>Something on a shelf of the stall.</summary>
public sealed class WheelRollEventShopOfferCard : UIView
{
    [Authored] CurrencyView currencyPrice;
    [Authored] SceneObject blueprintBg, amount;
    [Authored] Image rewardIcon;
    [Authored] Label rewardName, rewardPurchaseCountAndLimit, rewardAmount, sold;
    [Authored] Button buyButton;
    WheelRollEventShopOffer offer = null!;

    protected override void WhenCreated() => WheelRollEventController.Instance.Attach(this);

    public void Setup(WheelRollEventShopOffer offer)
    {
        this.offer = offer;
        currencyPrice.SetupMissingColor(offer.ShopPrice);
        UpdatePurchasedCount();
        var reward = offer.Rewards[0];
        blueprintBg.SetActive(reward is BlueprintReward);
        rewardIcon.LoadSprite(reward.CardSpriteId);
        rewardName.SetLocalize(() => PrizeName.Of(reward));
        amount.SetActive(reward.GetRewardAmount() > 1);
        rewardAmount.Text = $"x{reward.GetRewardAmount()}";
        Show();
    }

    public void UpdatePurchasedCount()
    {
        var bought = WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance?.GetOfferPurchasedCount(offer) ?? 0;
        rewardPurchaseCountAndLimit.Text = $"{bought}/{offer.purchaseLimit}";
        // More shards would only become dust.
        var isOfUse = offer.Rewards[0] is not ShardReward { IsComplete: true };
        var isLeft = bought < offer.purchaseLimit && isOfUse;
        buyButton.Object.SetActive(isLeft);
        sold.Object.SetActive(!isLeft);
        sold.SetLocalize(isOfUse ? "HaggleSoldOut" : "AllHerShards");
        rewardIcon.Material = isLeft ? null : MaterialRepository.GetGrayscaleMaterial();
        rewardIcon.Color = Color.White.WithAlpha(isLeft ? 1 : 0.5f);
    }

    void OnTap()
    {
        if (!CurrenciesController.Instance.CanTake(offer.ShopPrice)) UIController.Instance.OpenInfoTextWindow("NotEnoughWheelRollShop", "NotEnoughWheelRollShopDesc");
        else
        {
            var (asked, thing, held) = (offer, offer.Rewards[0], CurrenciesController.Instance.GetValue(offer.ShopPrice.GetID()));
            UIController.Instance.OpenBuyQuestionWindow(
                LocalizationRepository.GetText("ConfirmWheelRollShop", PrizeName.WithAmount(thing), asked.ShopPrice.StringValue, held.ToFormattedString()), asked.ShopPrice,
                () => WheelRollEventController.Instance.BuyShopOffer(asked), about: new Topic(thing.GetSpriteId(), () => offer == asked));
        }
    }

    [ObserverMethod]
    void OnWheelRollShopOfferBought(WheelRollEventShopOffer bought)
    {
        if (Object.Active && bought == offer) Setup(offer);
    }
}
