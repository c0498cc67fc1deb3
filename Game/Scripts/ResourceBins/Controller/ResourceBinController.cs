namespace NSResourceBin;

using NSCopperKettle.Save;
using NSMapObject;
using NSMapObject.Save;
using NSResourceBin.Save;
using NSResourceBin.View;

public sealed class ResourceBinController : StoredFurnitureController<ResourceBinController, ResourceBinInstance>
{
    public ResourceBins ResourceBins => Profile.Instance.ProfileData!.ResourceBins;
    protected override FurnitureHolder<ResourceBinInstance> Holder => ResourceBins;
    public override Type? ViewOf(string rowId) => ResourceBinRepository.Instance.GetByID(rowId) == null ? null : typeof(ResourceBinView);
    protected override void Upgraded(ResourceBinInstance bin) => NotifyAll("OnResourceBinUpgraded", bin);
}
