namespace NSQuest.View;

using NSConsumables;
using NSConsumables.Model;
using NSInventory;

/// <summary>What the player has to help heroines with, by what it does.</summary>
static class HeldConsumables
{
    static string? IdOf<T>() where T : Consumable => ConsumableRepository.Instance.GetFirst(row => row.Consumable is T)?.GetID();

    public static long Count<T>() where T : Consumable => IdOf<T>() is { } id ? InventoryController.Instance.Consumables.Count(id) : 0;

    public static void Take<T>() where T : Consumable
    {
        if (IdOf<T>() is { } id) InventoryController.Instance.TakeConsumable(id, 1);
    }

    /// <param name="kinds">Class names of effects.</param>
    public static bool Any(List<string> kinds) => InventoryController.Instance.Consumables.GetAllStacks()
        .Exists(stack => stack.Amount > 0 && ConsumableRepository.Instance.GetByID(stack.Item) is { } row && kinds.Contains(row.consumableType));
}
