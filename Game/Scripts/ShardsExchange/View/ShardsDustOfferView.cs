namespace NSShardsExchange.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSReward.Model;
using NSShardsExchange.Model;

/// <summary>Something to have for shard dust, so many times a week.</summary>
public sealed class ShardsDustOfferView : UIView
{
    [Authored] Image backgroundImage, rewardIcon;
    [Authored] Sprite forSale, gone;
    [Authored] CurrencyView currencyPrice;
    [Authored] Label sold, rewardName, rewardPurchaseCountAndLimit, rewardAmount;
    [Authored] SceneObject amount;
    ShardDustOffer? offer;

    protected override void WhenCreated() => ShardsExchangeController.Instance.Attach(this);

    public void Setup(ShardDustOffer offer)
    {
        this.offer = offer;
        Show();
        currencyPrice.SetupMissingColor(offer.ShardDustPrice);
        var reward = offer.Rewards[0];
        rewardIcon.LoadSprite(reward.CardSpriteId);
        rewardName.SetLocalize(() => PrizeName.Of(reward));
        amount.SetActive(reward.GetRewardAmount() > 1);
        rewardAmount.Text = $"x{reward.GetRewardAmount()}";
        ShowState();
    }

    void ShowState()
    {
        var holder = ShardsExchangeController.Instance.ShardDustOffersHolder;
        var isComplete = offer!.Rewards[0] is ShardReward { IsComplete: true };
        var isGone = isComplete || holder.IsSoldOut(offer);
        rewardPurchaseCountAndLimit.SetLocalize("DustBought", $"{holder.GetOfferPurchasedCount(offer)}", $"{offer.PurchaseLimit}");
        sold.SetLocalize(isComplete ? "AllHerShards" : "DustSoldOut");
        sold.Object.SetActive(isGone);
        currencyPrice.Object.SetActive(!isGone);
        backgroundImage.Sprite = isGone ? gone : forSale;
        rewardIcon.Material = isGone ? MaterialRepository.GetGrayscaleMaterial() : null;
    }

    void OnTapBuy()
    {
        var thing = offer!.Rewards[0];
        if (CurrenciesController.Instance.CanTake(offer.ShardDustPrice))
            UIController.Instance.OpenBuyQuestionWindow(
                LocalizationRepository.GetText("ConfirmDustSpend", PrizeName.WithAmount(thing)), offer.ShardDustPrice,
                () => ShardsExchangeController.Instance.BuyOffer(offer), about: new Topic(thing.GetSpriteId()));
        else
        {
            SoundButton.RefusePress();
            UIController.Instance.OpenInfoTextWindow("NotEnoughShardDust", "NotEnoughShardDustDesc");
        }
    }

    /// <summary>Another offer may have brought the last shards of the same heroine.</summary>
    [ObserverMethod] void OnShardOfferBought(ShardDustOffer bought) => ShowState();
    [ObserverMethod] void OnShardDustOffersRefreshed() => ShowState();
}
