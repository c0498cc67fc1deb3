namespace NSResource;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSResource.Save;

public sealed class ResourceController : MonoController<ResourceController>
{
    public InGameResources Resources => Profile.Instance.ProfileData!.Resources;
    public void ResourcesAdded(ResourceInstance instance, int amount) => NotifyAll("OnResourcesAdded", instance, amount);
    public void BuyResourceRefill(ResourceInstance resource, Currency price) { }
    /// <summary>Gives back a part of what went into it. Whoever calls takes the piece away.</summary>
    public void DiscardCraftedItem(CraftedItem item, long amountToDiscard) { }
    public void ResourceCountChange(ResourceInstance instance) => NotifyAll("OnResourceCountChange", instance);
}
