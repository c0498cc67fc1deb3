namespace NSResource;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSResource.Save;

public sealed class ResourceController : MonoController<ResourceController>
{
    public InGameResources Resources => Profile.Instance.ProfileData!.Resources;
    public void ResourcesAdded(ResourceInstance instance, int amount) => NotifyAll("OnResourcesAdded", instance, amount);
    public void ResourceCountChange(ResourceInstance instance) => NotifyAll("OnResourceCountChange", instance);
}
