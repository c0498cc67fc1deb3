/*
 * Ties four lists to their tabs and shows a text when the one in front is empty. It opens on the
 * inventory controller's notice. Things received while it is open make it open its tabs again,
 * since the lists for components, gifts and consumables are filled only by Show.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSDiary;
using NSReward.Model;

/// <summary>Everything the player holds.</summary>
public sealed class InventoryPanel : PanelView
{
    [Authored] TabBar tabs;
    [Authored] OnOffButton itemsTab, componentsTab, giftsTab, consumablesTab;
    [Authored] InventoryItems inventoryItems;
    [Authored] InventoryComponents inventoryComponents;
    [Authored] InventoryGifts inventoryGifts;
    [Authored] InventoryConsumables inventoryConsumables;
    [Authored] SceneObject emptyText;

    static InventoryController Inventory => InventoryController.Instance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        tabs.Add(itemsTab, inventoryItems);
        tabs.Add(componentsTab, inventoryComponents);
        tabs.Add(giftsTab, inventoryGifts);
        tabs.Add(consumablesTab, inventoryConsumables);
        Inventory.Attach(this);
    }

    [ObserverMethod]
    void OnOpenInventoryPanel()
    {
        Open();
        tabs.Open();
    }

    // A purchase may take its time.
    [ObserverMethod] void OnItemReceived(string name, string spriteId, int amount) => ShowReceived();
    /// <summary>
    /// May come while the panel is closed; then it is ignored, and the next opening fills the tab.
    /// </summary>
    [ObserverMethod] void OnRewardsReceived(List<Reward> rewards) => ShowReceived();

    void ShowReceived()
    {
        if (IsOpen) tabs.Open();
    }

    protected override void EachFrame()
    {
        // Asked each frame, so the text follows puts and takes that send this panel no notice.
        if (IsOpen) emptyText.SetActive(IsEmpty);
    }

    /// <summary>
    /// The first active list decides; consumables are what remains when none of the other three is
    /// active.
    /// </summary>
    bool IsEmpty => inventoryItems.Object.ActiveSelf ? Inventory.CraftedItems.Count() == 0
        : inventoryComponents.Object.ActiveSelf ? Inventory.Components.Count() == 0
        : inventoryGifts.Object.ActiveSelf ? DiaryController.Instance.Gifts.Count() == 0
        : Inventory.Consumables.Count() == 0;
}
