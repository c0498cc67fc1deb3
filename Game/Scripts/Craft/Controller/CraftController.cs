namespace NSCraft;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSCraft.Save;

public sealed class CraftController : MonoController<CraftController>
{
    public Craft Craft => Profile.Instance.ProfileData!.Craft;
    public void OpenCraftPanel() => NotifyAll("OnOpenCraftPanel");
    public void UnlockCraftingSlot() => NotifyAll("OnAddCraftingSlot");
    public void DiscoverBlueprint(string blueprintId) { }
}
