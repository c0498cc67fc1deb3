namespace NSRack;

using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSMapObject;
using NSRack.Save;

public sealed class RackController : StoredFurnitureController<RackController, RackInstance>
{
    public Racks Racks => Profile.Instance.ProfileData!.Racks;
    protected override ShopHolder<RackInstance> Holder => Racks;

    public void OpenRackContentWindow(RackInstance rack) => NotifyAll("OnOpenRackContentWindow", rack);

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
