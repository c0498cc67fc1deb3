/*
 * Fills a card for each stack of components whenever it is shown.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>What heroines brought home from quests.</summary>
public sealed class InventoryComponents : UIView
{
    [Authored] Label capacityText;
    [Authored] ComponentItem componentItem;
    readonly List<ComponentItem> componentItems = [];

    public override void Show()
    {
        base.Show();
        var finds = InventoryController.Instance.Components;
        // The capacity is for each component, not for all together. Given as a function, it is
        // read when the text is made.
        capacityText.SetLocalize(() => $"{LocalizationRepository.GetText("Max Stack")}: {finds.Capacity}");
        Fill(componentItem, componentItems, finds.GetAllStacks(), (card, stack) => card.Setup(stack));
    }
}
