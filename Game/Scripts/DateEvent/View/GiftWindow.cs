namespace NSDateEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>What was brought along.</summary>
public sealed class GiftWindow : UIView
{
    [Authored] Label titleText;
    [Authored] GiftCard giftCard;
    readonly List<GiftCard> cards = [];

    protected override void WhenCreated() => DateEventController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        var row = DateEventController.Instance.DateEventHolder.ActiveDateEvent!.DateEvent;
        titleText.SetLocalize(() => LocalizationRepository.GetText("PicnicGifts", LocalizationRepository.GetText(row.GirlId)));
        Fill(giftCard, cards, row.Gifts, (card, gift) => card.Setup(gift));
    }

    /// <summary>What was paid for may arrive while they are looked at.</summary>
    [ObserverMethod]
    void OnClaimDateEventGift()
    {
        if (Object.ActiveSelf) Show();
    }
}
