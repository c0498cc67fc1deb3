namespace NSTappingEvent.View;

using System.Globalization;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSReward.Model;

/// <summary>A present, and the friendship that comes with it.</summary>
public sealed class IntimacyOfferCard : UIView
{
    [Authored] Image picture;
    [Authored] Label nameText;
    [Authored] ImageText friendship;
    [Authored] CurrencyView price;
    CurrencyBuyRewards currencyBuyRewards = null!;

    public void Setup(CurrencyBuyRewards pack)
    {
        currencyBuyRewards = pack;
        Show();
        price.SetupMissingColor(Crystal.ValueOf(pack.price));
        var rewards = pack.Rewards.OfType<Reward>().ToList();
        var present = rewards.Find(reward => reward is not TappingEventIntimacy) ?? rewards[0];
        picture.LoadSprite(present.GetSpriteId());
        nameText.SetLocalize(present.GetLocalizedName);
        friendship.Setup(rewards.OfType<TappingEventIntimacy>().Sum(reward => reward.GetRewardAmount()).ToString(CultureInfo.InvariantCulture), nameof(TappingEventIntimacy));
    }

    void OnTap() => TappingEventController.Instance.BuyIntimacy(currencyBuyRewards);
}
