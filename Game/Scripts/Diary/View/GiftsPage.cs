namespace NSDiary.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSDiary.Model;
using NSDiary.Save;

/// <summary>How far it is to her next story, and what she likes.</summary>
public sealed class GiftsPage : UIView
{
    [Authored] Image girlTypeIcon;
    [Authored] Label girlType;
    [Authored] AffinityView affinity;
    [Authored] GiftCard giftCard;
    readonly List<GiftCard> giftCards = [];
    GirlInstance? girl;
    Action? filled;

    /// <param name="filled">The bar has reached what was given.</param>
    public void Setup(GirlInstance girl, AffinityCount goal, Action<GiftInstanceStack> choose, Action filled)
    {
        Show();
        (this.girl, this.filled) = (girl, filled);
        girlTypeIcon.LoadSprite(girl.Girl.Type);
        girlType.SetLocalize(girl.Girl.Type);
        affinity.Setup(girl, goal);
        Fill(giftCard, giftCards, girl.Girl.GiftIds.Select(GiftRepository.Instance.GetByID).OfType<Gift>(), (card, gift) => card.Setup(gift, choose));
        ShowHeld();
    }

    public void ShowHeld()
    {
        foreach (var card in giftCards) card.ShowHeld();
    }

    /// <summary>Hearts fly from the gift to the bar, as long as it is hers.</summary>
    public void Fly(Gift gift, int count)
    {
        if (giftCards.Find(card => card.Object.Active && card.Gift == gift) is not { } card) return;
        var (given, isOver) = (girl, false);
        PickupController.Instance.Pickup(card.Place, affinity.Target, "icon_intimacy", count, () =>
        {
            // Several hearts fly; the first one to arrive fills the bar.
            if (isOver || girl != given || !Object.Active) return;
            isOver = true;
            affinity.Gain(() => filled?.Invoke());
        });
    }
}
