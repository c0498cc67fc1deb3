/*
 * Lists the finished goods with their total against the capacity, and lets a button go through the
 * sort orders. Showing and sorting begin at the top; goods that are taken refill the list where it
 * stands. The chosen order lasts as long as this view does.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Save;

/// <summary>Finished goods, in the order that the player likes.</summary>
public sealed class InventoryItems : UIView
{
    /// <summary>
    /// Sorting is ascending, so numbers are negated to put the largest first: 7 pieces become -7
    /// and come before 2. No function means the store's order reversed.
    /// </summary>
    static readonly (string Key, Func<CraftedItemStack, IComparable>? By)[] orders =
    [
        ("SortByRecent", null),
        ("SortByType", stack => stack.Item.Blueprint.Type),
        ("SortByQuantity", stack => -stack.Amount),
        ("SortByValue", stack => -stack.Item.Gold.Value),
        ("SortByTier", stack => -stack.Item.Blueprint.Tier),
        ("SortByQuality", stack => -Array.IndexOf(BlueprintQualityRepository.Instance.GetAll(), stack.Item.BlueprintQuality)),
    ];

    [Authored] Label capacityText, sortButtonText;
    [Authored] ScrollView cards;
    [Authored] CraftedItemView craftedItem;
    readonly List<CraftedItemView> craftedItems = [];
    int sortingIndex;

    protected override void WhenCreated() => InventoryController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        ShowFromTop();
    }

    void ShowFromTop()
    {
        Setup();
        cards.VerticalPosition = 1;
    }

    void Setup()
    {
        var goods = InventoryController.Instance.CraftedItems;
        capacityText.SetLocalize("Capacity", $"{goods.Count()}/{goods.Capacity}");
        var (key, by) = orders[sortingIndex];
        sortButtonText.SetLocalize(key);
        var newestFirst = goods.GetAllStacks().AsEnumerable().Reverse();
        // OrderBy keeps the order of equals, so within one type or value the reversed order
        // remains.
        Fill(craftedItem, craftedItems, by == null ? newestFirst : newestFirst.OrderBy(by), (card, stack) => card.Setup(stack, null));
    }

    void OnTapSort()
    {
        // After the last order it begins again at 0.
        sortingIndex = (sortingIndex + 1) % orders.Length;
        ShowFromTop();
    }

    [ObserverMethod]
    void OnTakeCraftedItems(CraftedItem item, long amount)
    {
        // A hidden list needs nothing, as Show fills it anyway.
        if (Object.Active) Setup();
    }
}
