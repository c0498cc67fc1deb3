namespace NSResourceBin;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSResourceBin.Save;

public sealed class ResourceBinController : MonoController<ResourceBinController>
{
    public ResourceBins ResourceBins => Profile.Instance.ProfileData!.ResourceBins;
}
