namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Model;
using NSCraft.Save;
using NSInventory;

/// <summary>All about a blueprint or a piece of it. Of a piece in the store it also offers to keep it or take it apart.</summary>
public sealed class BlueprintInfo : PanelView
{
    [Authored] Label blueprintName, blueprintCategory, qualityText;
    [Authored] Image typeIcon, bookmarkIcon, lockIcon;
    [Authored] QualityFrame picture;
    [Authored] ImageText infoLine;
    [Authored] SceneObject discardButton, lockButton;
    [Authored] TabBar tabs;
    [Authored] OnOffButton recipeTab, milestonesTab;
    [Authored] BlueprintInfoWindow blueprintInfoWindow;
    [Authored] BlueprintInfoMilestonesWindow blueprintInfoMilestonesWindow;
    [Authored] SceneObject craftButton, unlockInfo;
    [Authored] Label craftingTimeText, unlockText;
    [Authored] CurrencyView unlockButton;
    [Authored] DiscardItemWindow discardItemWindow;
    readonly List<ImageText> infoLines = [];
    CraftedItem craftedItem = null!;
    bool isHeld;

    static Craft Craft => CraftController.Instance.Craft;
    static InventoryController Inventory => InventoryController.Instance;
    Blueprint Blueprint => craftedItem.Blueprint;
    bool IsLocked => Inventory.CraftedItems.IsCraftedItemLocked(craftedItem.GetID());

    protected override void WhenCreated()
    {
        base.WhenCreated();
        tabs.Add(recipeTab, blueprintInfoWindow);
        tabs.Add(milestonesTab, blueprintInfoMilestonesWindow);
        CraftController.Instance.Attach(this);
        Inventory.Attach(this);
    }

    [ObserverMethod] void OnShowBlueprintInfoPanel(CraftedItem item) => Open(item, false);
    [ObserverMethod] void OnShowInventoryBlueprintInfoPanel(CraftedItem item) => Open(item, true);

    void Open(CraftedItem item, bool isHeld)
    {
        (craftedItem, this.isHeld) = (item, isHeld);
        Open();
        Refresh();
        tabs.Open(recipeTab);
    }

    void Refresh()
    {
        var blueprint = Blueprint;
        blueprintName.SetLocalize(blueprint.GetID());
        blueprintCategory.SetLocalize(() => LocalizationRepository.GetText("BlueprintTierType", $"{blueprint.Tier}", LocalizationRepository.GetText(blueprint.Type)));
        qualityText.Object.SetActive(craftedItem.Quality != CraftedItem.BasicQuality);
        qualityText.SetLocalize(craftedItem.Quality);
        qualityText.Color = ColorRepository.Of(craftedItem.Quality + " Text");
        typeIcon.LoadSprite(blueprint.Type + " Black");
        picture.Setup(craftedItem);
        Fill(infoLine, infoLines, blueprint.BlueprintInfos.Take(3), (line, key) => line.Text.SetLocalize(key));
        discardButton.SetActive(isHeld);
        lockButton.SetActive(isHeld);
        ShowSwitches();

        blueprintInfoWindow.Setup(craftedItem);
        blueprintInfoMilestonesWindow.Setup(blueprint);
        var holder = Craft.GetBlueprintHolder(blueprint.GetID());
        craftButton.SetActive(holder != null);
        if (holder != null) craftingTimeText.SetLocalizeStaticTime(TimeSpan.FromSeconds(holder.GetCraftingTime()));
        var isDiscovered = Craft.DiscoveredBlueprints.Contains(blueprint.GetID());
        unlockButton.Object.SetActive(isDiscovered);
        if (isDiscovered) unlockButton.SetupMissingColor(blueprint.ResearchScrolls);
        var unlocker = holder == null && !isDiscovered ? BlueprintRepository.Instance.GetUnlockText(blueprint) : null;
        unlockInfo.SetActive(unlocker != null);
        if (unlocker != null) unlockText.SetLocalize(unlocker);
    }

    void ShowSwitches()
    {
        bookmarkIcon.LoadSprite(Craft.IsInBookmarks(Blueprint.GetID()) ? "bookmark" : "bookmark-off");
        lockIcon.LoadSprite(IsLocked ? "lock" : "icon-unlock");
    }

    [ObserverMethod]
    void OnBlueprintResearched(Blueprint blueprint)
    {
        if (IsOpen && blueprint == Blueprint) Refresh();
    }

    /// <summary>It is seen in the corner of the shop.</summary>
    [ObserverMethod] void OnCraftBlueprint(CraftedBlueprint crafted) => Close();

    /// <summary>It lies over the blueprints.</summary>
    [ObserverMethod] void OnOpenCraftPanel() => Close();

    [ObserverMethod]
    void OnTakeCraftedItems(CraftedItem item, long amount)
    {
        if (IsOpen && isHeld && item == craftedItem && Inventory.CraftedItems.Count(item) == 0) Close();
    }

    [ObserverMethod]
    protected override void OnShowMainScreen()
    {
        base.OnShowMainScreen();
        discardItemWindow.Hide();
    }

    /// <summary>What lies below stays open.</summary>
    protected override void OnTapClose() => Close();

    void OnTapCraft() => CraftController.Instance.CraftItem(Blueprint);
    void OnTapUnlock() => CraftController.Instance.ShowBlueprintResearchPanel(Blueprint);
    void OnTapDiscardCraftedItem() => discardItemWindow.Setup(craftedItem);

    void OnTapBookmark()
    {
        CraftController.Instance.BookmarkBlueprint(Blueprint, !Craft.IsInBookmarks(Blueprint.GetID()));
        ShowSwitches();
    }

    void OnTapLock()
    {
        if (IsLocked) Inventory.UnlockCraftedItem(craftedItem);
        else Inventory.LockCraftedItem(craftedItem);
        ShowSwitches();
    }
}
