namespace NSDateEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSDateEvent.Save;

/// <summary>One kind of gift, given one at a time.</summary>
public sealed class GiftCard : UIView
{
    [Authored] Image face, icon;
    [Authored] Label giftName, countText, pointsText;
    [Authored] SceneObject none;
    [Authored] TooltipItem tooltipItem;
    KeyIntPair gift = null!;

    static DateEventInstance Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent!;
    int Held => Guests.GetGiftCount(gift.GetID());

    public void Setup(KeyIntPair gift)
    {
        this.gift = gift;
        icon.LoadSprite(gift.GetID());
        pointsText.Text = $"+{gift.Value}";
        tooltipItem.Setup("DateScore", $"{gift.Value}");
        ShowHeld();
    }

    void ShowHeld()
    {
        var isHeld = Held > 0;
        giftName.SetLocalize(gift.GetID(), $"{Held}");
        countText.Text = $"{Held}";
        face.Sprite = Sprites.Find(isHeld ? "card" : "card-locked");
        icon.Color = Color.White.WithAlpha(isHeld ? 1 : 0.45f);
        countText.Color = Theme.Current.Colour(isHeld ? "ink" : "ink-soft");
        pointsText.Color = Theme.Current.Colour(isHeld ? "leaf-text" : "ink-soft");
        none.SetActive(!isHeld);
    }

    void OnTap()
    {
        if (Guests.IsFriendForGood)
        {
            InfoText.Instance.RefuseLocalized("PicnicClosest");
            return;
        }
        if (Held < 1)
        {
            InfoText.Instance.Refuse(LocalizationRepository.GetText("MissingAmount", "1", LocalizationRepository.GetText(gift.GetID(), "1")), gift.GetID());
            return;
        }
        Celebration.Instance.Show(icon.Rect, "GiftGiven", size: 0.5f);
        DateEventController.Instance.GiveGift(gift);
        ShowHeld();
    }
}
