namespace NSCraft;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSCraft.Model;
using NSCraft.Save;
using NSCraft.View;
using NSInventory;
using NSWorker;
using NSWorker.Save;

/// <summary>The workbench: blueprints are found, researched and crafted; a finished craft waits at its place to be picked up.</summary>
public sealed class CraftController : MonoController<CraftController>
{
    public Craft Craft => Profile.Instance.ProfileData!.Craft;

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        WorkerController.Instance.Attach(this);
    }

    [ObserverMethod] void OnInitializeControllers() => Craft.Reinstance();

    /// <summary>Whoever closed the game over a masterpiece has collected it.</summary>
    [ObserverMethod]
    void OnGameStarted()
    {
        foreach (var item in Craft.TakePendingMasterpieces()) InventoryController.Instance.PutCraftedItems(item, 1);
    }

    // ---- blueprints

    [ObserverMethod]
    void OnWorkerUnlocked(WorkerInstance worker)
    {
        foreach (var blueprint in worker.Worker.BlueprintUnlocks) DiscoverBlueprint(blueprint);
    }

    public void DiscoverBlueprint(string blueprintId)
    {
        if (Craft.GetBlueprintHolder(blueprintId) != null || !Craft.DiscoverBlueprint(blueprintId)) return;
        if (BlueprintRepository.Instance.GetByID(blueprintId) is { researchScrolls: 0 } free) BlueprintResearched(free);
    }

    public void ResearchBlueprint(Blueprint blueprint)
    {
        if (Craft.GetBlueprintHolder(blueprint.GetID()) == null && CurrenciesController.Instance.Take(blueprint.ResearchScrolls)) BlueprintResearched(blueprint);
    }

    void BlueprintResearched(Blueprint blueprint)
    {
        Craft.AddNewBlueprintHolder(blueprint);
        NotifyAll("OnBlueprintResearched", blueprint);
    }

    public void CraftingUpgradeLevelUp(CraftingUpgrade? upgrade, BlueprintHolder holder)
    {
        if (upgrade is DiscoverBlueprint found) DiscoverBlueprint(found.BlueprintId);
        CurrenciesController.Instance.Put(ResearchScroll.ValueOf(1));
        UIController.Instance.GiveFor(LocalizationRepository.GetText("MilestoneReward", LocalizationRepository.GetText(holder.GetID())), () =>
            UIController.Instance.ItemReceived(LocalizationRepository.GetText(ResearchScroll.Id, "1"), ResearchScroll.Id, 1));
        NotifyAll("OnCraftingUpgradeLevelUp", upgrade, holder);
    }

    public void BookmarkBlueprint(Blueprint blueprint, bool on)
    {
        Craft.BookmarkBlueprint(blueprint, on);
        NotifyAll("OnBookmarkBlueprint", blueprint, on);
    }

    // ---- crafting

    /// <summary>Begins a craft, or says what is in its way.</summary>
    public void CraftItem(Blueprint blueprint)
    {
        if (Craft.FreeSlotCount <= 0)
        {
            if (Craft.IsMaxSlotsCount) InfoText.Instance.RefuseLocalized("CraftingSlotsFull");
            else OpenUnlockCraftingSlots();
            return;
        }
        if (blueprint.MissingWorker is { } worker)
        {
            RefuseWithout(worker);
            return;
        }
        var holder = Craft.GetBlueprintHolder(blueprint.GetID())!;
        var recipe = holder.GetResourcesCost();
        if (recipe.Exists(part => !part.CanTake()))
        {
            SoundButton.RefusePress();
            NotifyAll("OnShowMissingRequirements", recipe);
        }
        else if (recipe.OfType<BlueprintRecipeCraftedItem>().Any(part => part.Amount > 0 && part.IsBetterQuality))
            UIController.Instance.OpenYesNoWindow(LocalizationRepository.GetText("item_in_recipe_title"), LocalizationRepository.GetText("item_in_recipe"), () => CraftBlueprint(holder),
                new Topic(blueprint.GetID()));
        else CraftBlueprint(holder);
    }

    /// <summary>Says who can do it, and from which level on.</summary>
    public static void RefuseWithout(KeyIntPair worker) =>
        InfoText.Instance.Refuse(LocalizationRepository.GetText("RequiredWorkerLevel", LocalizationRepository.GetText(worker.GetID()), $"{worker.Value}"));

    void CraftBlueprint(BlueprintHolder holder)
    {
        if (holder.TakeResources()) NotifyAll("OnCraftBlueprint", Craft.CraftBlueprint(holder));
    }

    public void CraftingCompleted(CraftedBlueprint crafted) => NotifyAll("OnCraftingCompleted", crafted);

    // ---- picking up

    /// <param name="view">Where the piece flies from.</param>
    public void PickUpCraftedBlueprint(CraftedBlueprint crafted, CraftedItemView view)
    {
        if (!crafted.IsCompleted)
        {
            NotifyAll("OpenCraftedItemRushWindow", crafted);
            return;
        }
        if (!InventoryController.Instance.CanPutCraftedItemAmount(1))
        {
            InfoText.Instance.Refuse(LocalizationRepository.GetText("InventoryFull", LocalizationRepository.GetText("MakeRoomForGoods")));
            return;
        }
        Craft.PickUp(crafted);
        NotifyAll("OnCraftedBlueprintPickup", crafted);
        if (crafted.CraftedItem.Quality == CraftedItem.BasicQuality) PickupCraftedItem(crafted.CraftedItem, view);
        else MasterpieceCrafted(crafted.CraftedItem, view);
    }

    public void PickupCraftedItem(CraftedItem item, CraftedItemView? view)
    {
        Craft.MasterpieceTaken(item);
        NotifyAll("OnPickupCraftedItem", item, view);
        InventoryController.Instance.PutCraftedItems(item, 1);
    }

    public void PickupMasterpiece(CraftedItem item, CraftedItemView? view) => PickupCraftedItem(item, view);

    /// <summary>Shown before it goes into the store; saved meanwhile.</summary>
    public void MasterpieceCrafted(CraftedItem item, CraftedItemView? view)
    {
        Craft.OfferMasterpiece(item);
        NotifyAll("OnMasterpieceCrafted", item, view);
    }

    public void BuyCraftedItemUpgrade(CraftedItem item, CraftedItemView? view)
    {
        if (BlueprintQualityRepository.Instance.GetNextQuality(item.BlueprintQuality) is not { } better) return;
        if (!CurrenciesController.Instance.Take(item.UpgradePrice, (object?)view ?? item)) return;
        Craft.MasterpieceTaken(item);
        MasterpieceCrafted(new CraftedItem(item.Blueprint, better), view);
    }

    // ---- places at the workbench

    public void BuyCraftingSlot(Currency price)
    {
        if (CurrenciesController.Instance.Take(price)) UnlockCraftingSlot();
    }

    public void UnlockCraftingSlot()
    {
        Craft.AddSlotCount();
        NotifyAll("OnAddCraftingSlot");
    }

    // ---- windows

    public void OpenCraftPanel()
    {
        if (Craft.FreeSlotCount > 0 || Craft.IsMaxSlotsCount) ForceOpenCraftPanel();
        else OpenUnlockCraftingSlots();
    }

    public void OpenCraftPanel(string itemType)
    {
        ForceOpenCraftPanel();
        ShowBlueprintTypeInCraftPanel(itemType);
    }

    public void ForceOpenCraftPanel() => NotifyAll("OnOpenCraftPanel");
    public void CloseCraftPanel() => NotifyAll("OnCloseCraftPanel");
    public void ShowBlueprintTypeInCraftPanel(string itemType) => NotifyAll("OnOpenCraftPanelForBlueprint", itemType);
    public void ShowBlueprintInfoPanel(CraftedItem item) => NotifyAll("OnShowBlueprintInfoPanel", item);
    public void ShowBlueprintResearchPanel(Blueprint blueprint) => NotifyAll("OnShowBlueprintResearchPanel", blueprint);
    public void OpenUnlockCraftingSlots() => NotifyAll("OnOpenUnlockCraftingSlots");
}
