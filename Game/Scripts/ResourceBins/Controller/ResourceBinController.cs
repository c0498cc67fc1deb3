namespace NSResourceBin;

using NSCopperKettle.Save;
using NSMapObject;
using NSResourceBin.Save;

public sealed class ResourceBinController : StoredFurnitureController<ResourceBinController, ResourceBinInstance>
{
    public ResourceBins ResourceBins => Profile.Instance.ProfileData!.ResourceBins;
    protected override ShopHolder<ResourceBinInstance> Holder => ResourceBins;
    protected override void Upgraded(ResourceBinInstance bin) => NotifyAll("OnResourceBinUpgraded", bin);
}
