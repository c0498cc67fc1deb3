namespace NSGacha.View;

using System.Numerics;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSReward.Model;

/// <summary>Anything but a heroine that a wish has brought.</summary>
public sealed class WishThing : UIView
{
    [Authored] Image image;
    [Authored] Label amountText, nameText;
    [Authored] RectTransform card;

    public void Setup(Reward reward)
    {
        Show();
        image.LoadSprite(reward.GetSpriteId());
        amountText.Text = reward.GetRewardAmount().ToFormattedString();
        nameText.SetLocalize(reward.GetLocalizedName);
    }

    public void PlayPop(float delay, float seconds)
    {
        FinishPop();
        card.LocalScale = Vector3.Zero;
        card.TweenScale(1, seconds).Ease(Ease.OutBack).Delay(delay).RealTime();
        Tween.Float(card, 0, 1, 0.01f, _ => { }).Delay(delay).RealTime().OnComplete(() => SoundController.Instance.PlaySound("CardFlip"));
    }

    public void FinishPop()
    {
        Tween.KillAll(card);
        card.LocalScale = Vector3.One;
    }

    protected override void WhenDisabled() => FinishPop();
}
