namespace NSDateEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSDateEvent.Save;

/// <summary>One kind of gift, given one at a time.</summary>
public sealed class GiftCard : UIView
{
    [Authored] Image face, icon;
    [Authored] Label giftName, countText, pointsText;
    [Authored] TooltipItem tooltipItem;
    KeyIntPair gift = null!;

    static DateEventInstance Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent!;
    int Held => Guests.GetGiftCount(gift.GetID());

    public void Setup(KeyIntPair gift)
    {
        this.gift = gift;
        icon.LoadSprite(gift.GetID());
        giftName.SetLocalize(gift.GetID());
        pointsText.Text = $"+{gift.Value}";
        tooltipItem.Setup("DateScore", $"{gift.Value}");
        ShowHeld();
    }

    void ShowHeld()
    {
        countText.Text = $"{Held}";
        face.Sprite = Sprites.Find(Held > 0 ? "card" : "card-locked");
        icon.Color = Color.White.WithAlpha(Held > 0 ? 1 : 0.5f);
    }

    void OnTap()
    {
        if (Held < 1) return;
        if (Guests.IsFriendForGood)
        {
            InfoText.Instance.RefuseLocalized("PicnicClosest");
            return;
        }
        SoundController.Instance.PlaySound("GiftGiven");
        DateEventController.Instance.GiveGift(gift);
        ShowHeld();
    }
}
