namespace NSDiary.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSDiary.Model;
using NSDiary.Save;

/// <summary>Something she likes, and how many of it the player has.</summary>
public sealed class GiftCard : UIView
{
    [Authored] Image face, icon;
    [Authored] Label count, affinity, giftName;
    [Authored] SceneObject none;
    [Authored] Dot notification;
    GiftInstanceStack? giftInstanceStack;
    Action<GiftInstanceStack>? tapAction;

    public Gift Gift { get; private set; } = null!;

    /// <summary>The middle of the picture, in the world.</summary>
    public Vector3 Place => icon.Transform.ToWorld(new Vector3((icon.Rect.Min + icon.Rect.Max) / 2, 0));

    protected override void WhenCreated() => notification.Ask(() => Sign.Teal(giftInstanceStack != null));

    public void Setup(Gift gift, Action<GiftInstanceStack> tapAction)
    {
        (Gift, this.tapAction) = (gift, tapAction);
        icon.LoadSprite(gift.GetID());
        affinity.Text = $"+{gift.Affinity}";
    }

    public void ShowHeld()
    {
        giftInstanceStack = DiaryController.Instance.Gifts.GetAllStacks().Find(stack => stack.Item.Gift == Gift);
        var (isHeld, amount) = (giftInstanceStack != null, $"{giftInstanceStack?.Amount ?? 0}");
        count.Text = amount;
        giftName.SetLocalize(Gift.GetID(), amount);
        face.Sprite = Sprites.Find(isHeld ? "card" : "card-locked");
        icon.Color = Color.White.WithAlpha(isHeld ? 1 : 0.45f);
        count.Color = Theme.Current.Colour(isHeld ? "ink" : "ink-soft");
        affinity.Color = Theme.Current.Colour(isHeld ? "leaf-text" : "ink-soft");
        none.SetActive(!isHeld);
    }

    void OnTap()
    {
        if (giftInstanceStack is { } stack)
        {
            tapAction?.Invoke(stack);
            return;
        }
        InfoText.Instance.Refuse(LocalizationRepository.GetText("GiftsComeFrom"), Gift.GetID());
    }
}
