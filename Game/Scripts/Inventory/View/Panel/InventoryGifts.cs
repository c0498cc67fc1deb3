/*
 * Fills a card for each stack of gifts when shown. They come from the diary's controller, not from
 * the inventory's.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSDiary;

/// <summary>Gifts that nobody has got yet.</summary>
public sealed class InventoryGifts : UIView
{
    [Authored] GiftItem giftItem;
    readonly List<GiftItem> giftItems = [];

    public override void Show()
    {
        base.Show();
        Fill(giftItem, giftItems, DiaryController.Instance.Gifts.GetAllStacks(), (card, stack) => card.Setup(stack));
    }
}
