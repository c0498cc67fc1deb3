namespace NSCraft.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSCraft.Model;
using NSCraft.Save;
using NSResource;
using NSResource.View;
using NSResourceBin;

/// <summary>Every blueprint the player knows, in lists to choose from, and the resources there are. It closes with the last free place at the workbench.</summary>
public sealed class CraftPanel : PanelView
{
    const string All = "CraftAll", Recent = "Recent", Bookmarks = "Bookmark";
    const float TabStep = 184;

    [Authored] Label titleText, emptyText;
    [Authored] TabBar tabs;
    [Authored] OnOffButton categoryTab;
    [Authored] CraftFilter filter, recent, bookmarks;
    [Authored] ScrollView cards;
    [Authored] ItemViewActive itemViewActive;
    [Authored] ItemViewActiveGold itemViewActiveGold;
    [Authored] ItemViewResearch itemViewResearch;
    [Authored] ItemViewCountNeeded itemViewCountNeeded;
    [Authored] ItemViewRequiredWorkerLevel itemViewRequiredWorkerLevel;
    [Authored] ResourceItem resourceItem;

    readonly List<CraftFilter> filters = [];
    readonly List<ResourceItem> resourceItems = [];
    readonly Dictionary<ItemView, List<ItemView>> pools = [];
    readonly Dictionary<ListModelString, OnOffButton> categories = [];
    readonly Dictionary<ListModelString, string> chosen = [];
    ListModelString category = null!;

    static Craft Craft => CraftController.Instance.Craft;
    public new bool IsOpen => base.IsOpen;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CraftController.Instance.Attach(this);
        recent.Setup(Recent, Recent, "clock", () => Choose(Recent));
        bookmarks.Setup(Bookmarks, Bookmarks, "bookmark", () => Choose(Bookmarks));
        foreach (var row in BlueprintCategoryRepository.Instance.GetAll())
        {
            var tab = CreateItem(categoryTab);
            tab.Object.Rect.AnchoredPosition += new Vector2(24 + TabStep * categories.Count, 0);
            tab.Object.Find("caption")!.Require<Label>().SetLocalize(row.GetID());
            tab.Show();
            categories[row] = tab;
            tabs.Add(tab, () => ShowCategory(row));
        }
    }

    /// <summary>Before a window that lies over others leads here: they are left, but not the blueprints.</summary>
    public static void MakeWay()
    {
        if (FindView<CraftPanel>() is not { IsOpen: true }) UIController.Instance.ShowMainScreen();
    }

    [ObserverMethod]
    void OnOpenCraftPanel()
    {
        // Whoever buys a place over the blueprints goes on where she was.
        var seen = IsOpen ? cards.Offset : Vector2.Zero;
        Open();
        var resources = ResourceBinController.Instance.ResourceBins.InShop.Select(bin => bin.ResourceBin.ResourceId).Distinct();
        Fill(resourceItem, resourceItems, resources.Select(ResourceController.Instance.Resources.GetResourceInstance).OfType<NSResource.Save.ResourceInstance>(), (item, resource) => item.Setup(resource));
        tabs.Open();
        cards.Offset = seen;
    }

    [ObserverMethod]
    void OnOpenCraftPanelForBlueprint(string itemType)
    {
        if (categories.Keys.FirstOrDefault(row => row.List.Contains(itemType)) is not { } row) return;
        chosen[row] = itemType;
        tabs.Open(categories[row]);
    }

    [ObserverMethod]
    void OnBlueprintResearched(Blueprint blueprint)
    {
        if (IsOpen) List();
    }

    /// <summary>The panel comes back with the new place, and shines where that is good for something.</summary>
    [ObserverMethod]
    void OnAddCraftingSlot() => After(0, () =>
    {
        if (!IsOpen) return;
        var craft = pools.Values.SelectMany(pool => pool).Where(card => card.Object.Active).Select(card => card.Object.Find("craft")).FirstOrDefault(button => button != null);
        Celebration.Instance.Show((craft ?? titleText.Object).Rect, "UpgradeFinished", size: 0.8f);
    });

    [ObserverMethod]
    void OnCraftBlueprint(CraftedBlueprint crafted)
    {
        if (IsOpen && Craft.FreeSlotCount == 0) OnTapCloseCraftPanel();
    }

    public void OnTapCloseCraftPanel()
    {
        Close();
        CraftController.Instance.CloseCraftPanel();
    }

    // ---- lists

    void ShowCategory(ListModelString row)
    {
        category = row;
        Fill(filter, filters, row.List.Prepend(All), (button, id) => button.Setup(id, id == All ? All : id + "_many", id == All ? null : id, () => Choose(id)));
        List();
    }

    void Choose(string list)
    {
        chosen[category] = list;
        List();
    }

    void List()
    {
        var list = chosen.GetValueOrDefault(category, All);
        foreach (var button in filters.Append(recent).Append(bookmarks)) button.SetChosen(button.ListId == list);
        titleText.SetLocalize(list == All ? category.GetID() : list is Recent or Bookmarks ? list : list + "_many");
        foreach (var card in pools.Values.SelectMany(pool => pool)) card.Hide();
        var blueprints = BlueprintsOf(list).ToArray();
        foreach (var blueprint in blueprints) ShowCard(blueprint);
        emptyText.Object.SetActive(list == Bookmarks && blueprints.Length == 0);
        cards.Offset = Vector2.Zero;
    }

    IEnumerable<Blueprint> BlueprintsOf(string list)
    {
        var known = Craft.Blueprints.Select(holder => holder.Blueprint).Concat(Craft.DiscoveredBlueprints.Select(BlueprintRepository.Instance.GetByID).OfType<Blueprint>());
        return list switch
        {
            All => known.Where(row => category.List.Contains(row.Type)).Concat(category.List.Select(Teaser).OfType<Blueprint>().Where(IsWithinReach)).Distinct(),
            Recent => known,
            Bookmarks => known.Where(row => Craft.IsInBookmarks(row.GetID())),
            _ => Craft.Blueprints.Select(holder => holder.Blueprint).Where(row => row.Type == list).Append(Teaser(list)).OfType<Blueprint>().OrderByDescending(row => row.Tier),
        };
    }

    /// <summary>The next of this type that a milestone reveals.</summary>
    static Blueprint? Teaser(string type) => BlueprintRepository.Instance.GetAll()
        .Where(row => row.Type == type && Craft.GetBlueprintHolder(row.GetID()) == null && BlueprintRepository.Instance.GetBlueprintUnlockerFor(row) != null)
        .MinBy(row => row.Tier);

    static bool IsWithinReach(Blueprint teaser) => Craft.GetBlueprintHolder(BlueprintRepository.Instance.GetBlueprintUnlockerFor(teaser)!.GetID()) != null;

    void ShowCard(Blueprint blueprint)
    {
        var template = TemplateFor(blueprint);
        if (!pools.TryGetValue(template, out var pool)) pools[template] = pool = [];
        var card = GetOrCreateItem(template, pool);
        card.Show();
        card.Object.MoveToLast();
        card.Setup(blueprint);
    }

    ItemView TemplateFor(Blueprint blueprint)
    {
        if (Craft.GetBlueprintHolder(blueprint.GetID()) is not { } holder) return Craft.DiscoveredBlueprints.Contains(blueprint.GetID()) ? itemViewResearch : itemViewCountNeeded;
        return !holder.HasRequiredWorkersLevel() ? itemViewRequiredWorkerLevel : holder.IsMaxCraftingUpgrades ? itemViewActiveGold : itemViewActive;
    }
}
