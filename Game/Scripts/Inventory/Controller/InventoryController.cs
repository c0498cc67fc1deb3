/*
 * Changes the player's goods, components and consumables, and tells attached views about it by the
 * name of their observer methods. The stores themselves belong to the profile; this controller
 * holds no state of its own. A change goes to the store first and the notice follows, so that
 * observers read the new state. Opening a panel is only a notice too, which the panel answers.
 */
namespace NSInventory;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSInventory.Save;

public sealed class InventoryController : MonoController<InventoryController>
{
    /// <summary>
    /// Looked up in the profile at each access, so the profile's data must be there before any of
    /// these three is used.
    /// </summary>
    public CraftedItems CraftedItems => Profile.Instance.ProfileData!.CraftedItems;
    public Components Components => Profile.Instance.ProfileData!.Components;
    public Consumables Consumables => Profile.Instance.ProfileData!.Consumables;

    public void OpenInventoryPanel() => NotifyAll("OnOpenInventoryPanel");
    public void OpenFurniturePanel() => NotifyAll("OnOpenFurniturePanel");

    public void OpenResourceBinsWindow()
    {
        // The order matters: the furniture panel opens on the second call, and the last notice
        // only picks its tab for bins.
        UIController.Instance.OpenDesignMenu();
        OpenFurniturePanel();
        NotifyAll("OnOpenResourceBinsWindow");
    }

    /// <summary>The piece's window, with what can be done to a piece that is held.</summary>
    public void ShowBlueprintInfoPanel(CraftedItem item) => NotifyAll("OnShowInventoryBlueprintInfoPanel", item);

    // ---- goods

    /// <summary>Whoever gives them has asked for room.</summary>
    public void PutCraftedItems(CraftedItem item, long amount)
    {
        CraftedItems.Put(item, amount);
        NotifyAll("OnPutCraftedItems", item, amount);
    }

    public void TakeCraftedItems(CraftedItem item, long amount)
    {
        // A store that refuses the take returns false, and then nobody is told.
        if (CraftedItems.Take(item, amount)) NotifyAll("OnTakeCraftedItems", item, amount);
    }

    /// <summary>
    /// With 48 of 50 held, 2 more fit and 3 don't. PutCraftedItems doesn't ask this itself.
    /// </summary>
    public bool CanPutCraftedItemAmount(int amount) => CraftedItems.Count() + amount <= CraftedItems.Capacity;

    public void LockCraftedItem(CraftedItem item)
    {
        CraftedItems.LockItem(item);
        NotifyAll("OnLockCraftedItem", item);
    }

    public void UnlockCraftedItem(CraftedItem item)
    {
        CraftedItems.UnlockItem(item);
        NotifyAll("OnUnlockCraftedItem", item);
    }

    // ---- finds

    /// <summary>As many as there is room for.</summary>
    public long ComponentClampedAmount(string id, long amount) => Math.Clamp(amount, 0, Math.Max(0, Components.Capacity - Components.Count(id)));
    public bool IsComponentOnMaxAmount(string id) => Components.Count(id) >= Components.Capacity;

    /// <summary>
    /// The limit holds for each id by itself: with capacity 100 and 90 held, 25 offered puts 10. If
    /// nothing fits, or the amount isn't positive, neither the store changes nor a notice goes out.
    /// </summary>
    public void PutComponents(string id, long amount)
    {
        if (ComponentClampedAmount(id, amount) is > 0 and var fitting) ForcePutComponents(id, fitting);
    }

    /// <summary>More than there is room for, too. Whoever gives them has more to give: nobody's mistake stops that.</summary>
    public void ForcePutComponents(string id, long amount)
    {
        try
        {
            // If the notice is what throws, the components are in the store already; the log then
            // describes the state after the put.
            Components.Put(id, amount);
            ComponentCountChange(new KeyIntPair(id, (int)Components.Count(id)));
        }
        catch (Exception error)
        {
            Log.Warning($"ForcePutComponents failed: component '{id}', amount {amount}, {DescribeComponentsState(id)}\n{error}");
        }
    }

    /// <summary>
    /// Goes down the chain one link at a time and names the first that is null. It has its own try
    /// because it is called while another error is being logged, and a second one would escape from
    /// that catch.
    /// </summary>
    public string DescribeComponentsState(string id)
    {
        try
        {
            if (Profile.Instance is not { } profile) return "Profile.Instance null";
            if (profile.ProfileData is not { } data) return "ProfileData null";
            if (data.Components is not { } components) return "Components null";
            if (components.Bag is not { } bag) return "Components.Bag null";
            var stacks = bag.Stacks;
            var (nullStacks, nullItems) = (stacks.Count(stack => stack is null), stacks.Count(stack => stack is { Item: null }));
            // -1 means that there is no stack for the id, as opposed to a stack with amount 0.
            var held = stacks.FindLast(stack => stack?.Item == id)?.Amount ?? -1;
            return $"stacks {stacks.Count}, nullStacks {nullStacks}, nullItems {nullItems}, componentAmount {held}, capacity {components.Capacity}";
        }
        catch (Exception error)
        {
            return $"state check failed: {error.GetType().Name} {error.Message}";
        }
    }

    public void TakeComponents(string id, long amount)
    {
        if (Components.Take(id, amount)) ComponentCountChange(new KeyIntPair(id, (int)Components.Count(id)));
    }

    public void ComponentCountChange(KeyIntPair component) => NotifyAll("OnComponentCountChange", component);

    // ---- consumables

    public void PutConsumable(string consumableModelId, long amount)
    {
        Consumables.Put(consumableModelId, amount);
        NotifyAll("OnPutConsumable", consumableModelId, amount);
    }

    public void TakeConsumable(string consumableModelId, long amount)
    {
        if (Consumables.Take(consumableModelId, amount)) NotifyAll("OnTakeConsumable", consumableModelId, amount);
    }
}
