/*
 * Fills a card for each stack of consumables when shown; it hears no notices, so changes appear at
 * the next Show.
 */
namespace NSInventory.View;

using NSConsumables.View;
using NSCopperKettle.Base;

public sealed class InventoryConsumables : UIView
{
    [Authored] ConsumableItem consumableItem;
    readonly List<ConsumableItem> consumableItems = [];

    public override void Show()
    {
        base.Show();
        Fill(consumableItem, consumableItems, InventoryController.Instance.Consumables.GetAllStacks(), (card, stack) => card.Setup(stack, null));
    }
}
