namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCraft.Save;

/// <summary>What is at work and what is ready, in the corner of the shop: the most time left first.</summary>
public sealed class CraftQueue : UIView
{
    [Authored] CraftedItemView craftedItem;
    readonly List<CraftedItemView> craftedItems = [];

    protected override void WhenCreated()
    {
        CraftController.Instance.Attach(this);
        GameController.Instance.Attach(this);
        UIController.Instance.Attach(this);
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
