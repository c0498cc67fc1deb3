namespace NSCraft;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Model;
using NSCraft.Save;
using NSCraft.View;
using NSInventory;

public sealed class CraftController : MonoController<CraftController>
{
    public Craft Craft => Profile.Instance.ProfileData!.Craft;

    public void CraftItem(Blueprint blueprint) { }
    public void ResearchBlueprint(Blueprint blueprint) { }
    public void DiscoverBlueprint(string blueprintId) => Craft.DiscoverBlueprint(blueprintId);
    public void CraftingUpgradeLevelUp(CraftingUpgrade? upgrade, BlueprintHolder holder) => NotifyAll("OnCraftingUpgradeLevelUp", upgrade, holder);
    public void CraftingCompleted(CraftedBlueprint crafted) => NotifyAll("OnCraftingCompleted", crafted);
    public void PickUpCraftedBlueprint(CraftedBlueprint crafted, CraftedItemView view) { }
    public void PickupCraftedItem(CraftedItem item, CraftedItemView? view)
    {
        NotifyAll("OnPickupCraftedItem", item, view);
        InventoryController.Instance.PutCraftedItems(item, 1);
    }

    public void PickupMasterpiece(CraftedItem item, CraftedItemView? view) => PickupCraftedItem(item, view);
    public void MasterpieceCrafted(CraftedItem item, CraftedItemView? view) { }
    public void BuyCraftedItemUpgrade(CraftedItem item, CraftedItemView? view) { }
    public void BuyCraftingSlot(Currency price) { }

    public void UnlockCraftingSlot()
    {
        Craft.AddSlotCount();
        NotifyAll("OnAddCraftingSlot");
    }

    public void OpenCraftPanel() => ForceOpenCraftPanel();

    public void OpenCraftPanel(string itemType)
    {
        OpenCraftPanel();
        ShowBlueprintTypeInCraftPanel(itemType);
    }

    public void ForceOpenCraftPanel() => NotifyAll("OnOpenCraftPanel");
    public void CloseCraftPanel() => NotifyAll("OnCloseCraftPanel");
    public void ShowBlueprintTypeInCraftPanel(string itemType) => NotifyAll("OnOpenCraftPanelForBlueprint", itemType);
    public void ShowBlueprintInfoPanel(CraftedItem item) => NotifyAll("OnShowBlueprintInfoPanel", item);
    public void ShowBlueprintResearchPanel(Blueprint blueprint) => NotifyAll("OnShowBlueprintResearchPanel", blueprint);
    public void OpenUnlockCraftingSlots() => NotifyAll("OnOpenUnlockCraftingSlots");
    public void SetDefaultCategory(Action chooseCategory) => NotifyAll("OnSetDefaultCategory", chooseCategory);

    public void BookmarkBlueprint(Blueprint blueprint, bool on)
    {
        Craft.BookmarkBlueprint(blueprint, on);
        NotifyAll("OnBookmarkBlueprint", blueprint, on);
    }
}
