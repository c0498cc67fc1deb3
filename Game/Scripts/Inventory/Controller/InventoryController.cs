namespace NSInventory;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSInventory.Save;

public sealed class InventoryController : MonoController<InventoryController>
{
    public Components Components => Profile.Instance.ProfileData!.Components;
    public Consumables Consumables => Profile.Instance.ProfileData!.Consumables;

    public void OpenInventoryPanel() => NotifyAll("OnOpenInventoryPanel");
    public void OpenFurniturePanel() => NotifyAll("OnOpenFurniturePanel");

    public void PutConsumable(string consumableModelId, long amount)
    {
        Consumables.Put(consumableModelId, amount);
        NotifyAll("OnPutConsumable", consumableModelId, amount);
    }
}
