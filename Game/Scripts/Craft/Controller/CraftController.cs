namespace NSCraft;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSCraft.Save;

public sealed class CraftController : MonoController<CraftController>
{
    public Craft Craft => Profile.Instance.ProfileData!.Craft;
    public void OpenCraftPanel() => NotifyAll("OnOpenCraftPanel");
    public void DiscoverBlueprint(string blueprintId) => Craft.Discover(blueprintId);

    public void UnlockCraftingSlot()
    {
        Craft.AddSlotCount();
        NotifyAll("OnAddCraftingSlot");
    }
}
