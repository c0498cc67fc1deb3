namespace NSRack;

using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSMapObject;
using NSMapObject.Save;
using NSRack.Save;
using NSTrunk.Save;
using NSRack.View;

public sealed class RackController : StoredFurnitureController<RackController, RackInstance>
{
    public Racks Racks => Profile.Instance.ProfileData!.Racks;
    protected override FurnitureHolder<RackInstance> Holder => Racks;
    public override Type? ViewOf(string rowId) => RackRepository.Instance.GetByID(rowId) == null ? null : typeof(RackView);

    public void OpenRackContentWindow(RackInstance rack) => NotifyAll("OnOpenRackContentWindow", rack);
    public void OpenRackContentInventory(ListModelString slot) => NotifyAll("OnOpenRackContentInventory", slot);

    /// <summary>No rack has a place for it.</summary>
    void PutInTrunk(TrunkInstance trunk, CraftedItem item) => NotifyAll("OnPutCraftedItemInTrunk", trunk, item);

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

    protected override void Bought(RackInstance rack)
    {
        base.Bought(rack);
        RefreshEnergy();
    }

    protected override void Restored(RackInstance rack)
    {
        base.Restored(rack);
        RefreshEnergy();
    }

    protected override void Stored(RackInstance rack)
    {
        base.Stored(rack);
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
