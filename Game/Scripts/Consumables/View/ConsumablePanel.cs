namespace NSConsumables.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSInventory;

/// <summary>Lets the player pick something to use, of the kinds that are of use there.</summary>
public sealed class ConsumablePanel : UIView
{
    [Authored] SceneObject content, emptyText;
    [Authored] ConsumableItem consumableItem;
    readonly List<ConsumableItem> consumableItems = [];

    protected override void WhenCreated()
    {
        ConsumableController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnOpenConsumablePanel(List<string> kinds, Action<StringStack> onTap)
    {
        var held = InventoryController.Instance.Consumables.GetAllStacks()
            .FindAll(stack => ConsumableRepository.Instance.GetByID(stack.Item)?.Consumable is { } effect && kinds.Contains(effect.GetType().Name));
        Fill(consumableItem, consumableItems, held, (card, stack) => card.Setup(stack, onTap));
        emptyText.SetActive(held.Count == 0);
        content.SetActive(true);
    }

    [ObserverMethod] void OnCloseConsumablePanel() => content.SetActive(false);
    /// <summary>Whoever is met meanwhile is introduced in the shop.</summary>
    [ObserverMethod] void OnShowMainScreen() => content.SetActive(false);
    void OnTapClose() => ConsumableController.Instance.CloseConsumablePanel();
}
