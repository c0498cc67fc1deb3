namespace NSInventory;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSInventory.Save;

public sealed class InventoryController : MonoController<InventoryController>
{
    public CraftedItems CraftedItems => Profile.Instance.ProfileData!.CraftedItems;
    public Components Components => Profile.Instance.ProfileData!.Components;
    public Consumables Consumables => Profile.Instance.ProfileData!.Consumables;

    public void OpenInventoryPanel() => NotifyAll("OnOpenInventoryPanel");
    public void OpenFurniturePanel() => NotifyAll("OnOpenFurniturePanel");

    public void OpenResourceBinsWindow()
    {
        UIController.Instance.OpenDesignMenu();
        OpenFurniturePanel();
        NotifyAll("OnOpenResourceBinsWindow");
    }

    public void PutConsumable(string consumableModelId, long amount)
    {
        Consumables.Put(consumableModelId, amount);
        NotifyAll("OnPutConsumable", consumableModelId, amount);
    }
}
