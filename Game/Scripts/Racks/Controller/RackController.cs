namespace NSRack;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSInventory;
using NSMapObject;
using NSMapObject.Save;
using NSRack.Save;
using NSRack.View;
using NSTrunk;

/// <summary>
/// Racks stock themselves: whatever comes into the store is shown where there is a free place for it. A piece on a rack still
/// counts as being in the store.
/// </summary>
public sealed class RackController : StoredFurnitureController<RackController, RackInstance>
{
    public Racks Racks => Profile.Instance.ProfileData!.Racks;
    protected override FurnitureHolder<RackInstance> Holder => Racks;
    public override Type? ViewOf(string rowId) => RackRepository.Instance.GetByID(rowId) == null ? null : typeof(RackView);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        InventoryController.Instance.Attach(this);
    }

    public void OpenRackContentWindow(RackInstance rack) => NotifyAll("OnOpenRackContentWindow", rack);
    public void OpenRackContentInventory(ListModelString slot) => NotifyAll("OnOpenRackContentInventory", slot);

    public void PutOnRack(RackInstance rack, KeyCraftedItemPair newSlot)
    {
        rack.PutOnRack(newSlot);
        NotifyAll("OnPutOnRack", rack, newSlot);
    }

    public void RemoveFromRack(RackInstance rack, KeyCraftedItemPair slot)
    {
        rack.RemoveFromRack(slot);
        NotifyAll("OnRemoveFromRack", rack, slot);
    }

    // ---- what is shown

    /// <summary>Pieces in the store that aren't locked.</summary>
    static List<CraftedItem> ForSale =>
        [.. InventoryController.Instance.CraftedItems.Available.SelectMany(stack => Enumerable.Repeat(stack.Item, (int)stack.Amount))];

    /// <summary>Those of them that stand on no rack.</summary>
    public List<CraftedItem> GetAvailableCraftedItems()
    {
        var result = ForSale;
        foreach (var shown in Racks.ItemsOnRacks) result.Remove(shown);
        return result;
    }

    /// <summary>An older game may have left pieces on the racks that aren't in the store.</summary>
    [ObserverMethod]
    void OnInitializeControllers()
    {
        var held = ForSale;
        foreach (var rack in Racks.InShop) rack.KeepOnly(held);
    }

    public void PutItemsOnRack(RackInstance rack)
    {
        foreach (var item in GetAvailableCraftedItems()) rack.CanPutOnRack(item);
    }

    bool PutOnAnyRack(CraftedItem item) => Racks.InShop.Exists(rack => rack.CanPutOnRack(item));

    [ObserverMethod]
    void OnPutCraftedItems(CraftedItem item, long amount)
    {
        var isLocked = InventoryController.Instance.CraftedItems.IsCraftedItemLocked(item.GetID());
        for (; amount > 0; amount--)
            if ((isLocked || !PutOnAnyRack(item)) && TrunkController.Instance.Trunks.InShop.PickRandom() is { } trunk)
                NotifyAll("OnPutCraftedItemInTrunk", trunk, item);
    }

    [ObserverMethod]
    void OnTakeCraftedItems(CraftedItem item, long amount)
    {
        for (; amount > 0; amount--)
            if (Racks.InShop.Find(rack => rack.CanRemoveFromRack(item)) is { } rack) PutItemsOnRack(rack);
    }

    [ObserverMethod]
    void OnLockCraftedItem(CraftedItem item)
    {
        foreach (var rack in Racks.InShop) rack.RemoveLockedItems(item);
        foreach (var rack in Racks.InShop) PutItemsOnRack(rack);
    }

    /// <summary>What stands on no rack is like new.</summary>
    [ObserverMethod]
    void OnUnlockCraftedItem(CraftedItem item) => OnPutCraftedItems(item, GetAvailableCraftedItems().Count(other => other == item));

    // ---- racks come and go

    public void PutRackInShop(RackInstance rack)
    {
        PutItemsOnRack(rack);
        RefreshEnergy();
    }

    protected override void Bought(RackInstance rack)
    {
        base.Bought(rack);
        PutRackInShop(rack);
    }

    protected override void Restored(RackInstance rack)
    {
        base.Restored(rack);
        PutRackInShop(rack);
    }

    protected override void Stored(RackInstance rack)
    {
        rack.ClearSlots();
        base.Stored(rack);
        foreach (var item in GetAvailableCraftedItems()) PutOnAnyRack(item);
        RefreshEnergy();
    }

    protected override void Upgraded(RackInstance rack)
    {
        NotifyAll("OnRackUpgraded", rack);
        RefreshEnergy();
    }

    /// <summary>The racks in the shop say how much Energy there may be.</summary>
    static void RefreshEnergy()
    {
        CurrenciesController.Instance.Put(Energy.ValueOf(0));
        CurrenciesController.Instance.FleshCurrency(Energy.Id);
    }
}
