/*
 * Shows one reward as a picture, a name, an amount and a chance. Setup creates the reward from its
 * pair and takes one of two ways: shards show their heroine's head, anything else its icon.
 */
namespace NSGacha.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSReward.Model;

/// <summary>A reward and how likely it is.</summary>
public sealed class ChanceCard : UIView
{
    [Authored] WishHead wishHead;
    [Authored] Image icon;
    [Authored] Label nameText, amountText, chanceText;

    public void Setup(KeyStringPair pair, double part)
    {
        Show();
        var reward = Property.CreateInstance<Reward>(pair)!;
        var heroine = (reward as ShardReward)?.CustomerId;
        // Both ways set head and icon alike, because windows keep their cards and set them up
        // again for other rewards.
        icon.Object.SetActive(heroine == null);
        if (heroine == null)
        {
            wishHead.Hide();
            icon.LoadSprite(reward.GetSpriteId());
        }
        else wishHead.Setup(heroine);
        nameText.SetLocalize(reward.GetLocalizedName);
        var amount = reward.GetRewardAmount().ToFormattedString();
        amountText.SetLocalize(() => heroine == null ? amount : LocalizationRepository.GetText("ShardsAmount", amount));
        chanceText.SetLocalize(() => part.ToPercent());
    }
}
