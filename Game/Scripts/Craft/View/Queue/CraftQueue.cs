namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCraft.Save;

/// <summary>What is at work and what is ready, in the corner of the shop: the most time left first.</summary>
public sealed class CraftQueue : UIView
{
    [Authored] CraftedItemView craftedItem;
    [Authored] Grid places;
    /// <summary>Of the bar that begins at the left of the same line.</summary>
    [Authored] float menuWidth;
    readonly List<CraftedItemView> craftedItems = [];

    protected override void WhenCreated()
    {
        CraftController.Instance.Attach(this);
        GameController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        Arrange();
    }

    protected override void WhenResized() => Arrange();

    /// <summary>As far as it reaches up from the edge of the screen.</summary>
    public float Top => Rect.OffsetMin.Y + places.Rect.AnchoredPosition.Y + places.Rect.Size.Y;

    /// <summary>Beside the menu. What has no room there stands in a second row; where nothing has, all stand above the menu.</summary>
    void Arrange()
    {
        int PlacesIn(float width) => (int)(width / (places.Cell.X + places.Spacing));
        var beside = PlacesIn(Rect.Size.X - menuWidth);
        places.Columns = beside > 0 ? beside : PlacesIn(Rect.Size.X);
        places.Rect.AnchoredPosition = new(0, beside > 0 ? 0 : places.Cell.Y + places.Spacing);
    }

    [ObserverMethod]
    void OnGameStarted()
    {
        foreach (var crafted in CraftController.Instance.Craft.CraftedBlueprints) Add(crafted);
        Sort();
    }

    [ObserverMethod]
    void OnCraftBlueprint(CraftedBlueprint crafted)
    {
        SoundController.Instance.PlaySound(CraftSound.Of(crafted.Blueprint));
        Add(crafted);
        Sort();
    }

    [ObserverMethod] void OnCraftingCompleted(CraftedBlueprint crafted) => Sort();
    [ObserverMethod] void OnShowMainScreen() => Show();
    [ObserverMethod] void OnHideBottomMenu() => Hide();

    void Add(CraftedBlueprint crafted) => GetOrCreateItem(craftedItem, craftedItems).Setup(crafted);

    void Sort()
    {
        foreach (var item in craftedItems.OrderByDescending(item => item.RemainingTime)) item.Object.MoveToLast();
    }
}
