namespace NSResource;

using NSBuilding;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSMapObject;
using NSMapObject.Save;
using NSResource.Save;
using NSResourceBin;
using NSResourceBin.Save;

/// <summary>The town sends resources as long as the shop's bins have room, also while the game is closed.</summary>
public sealed class ResourceController : MonoController<ResourceController>
{
    /// <summary>Of what went into a piece.</summary>
    const float DiscardedShare = 0.1f;

    public InGameResources Resources => Profile.Instance.ProfileData!.Resources;

    /// <summary>After the bins' own controller, which counts them.</summary>
    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
        BuildingController.Instance.Attach(this);
        ResourceBinController.Instance.Attach(this);
    }

    public void ResourcesAdded(ResourceInstance instance, int amount) => NotifyAll("OnResourcesAdded", instance, amount);
    public void ResourceCountChange(ResourceInstance instance) => NotifyAll("OnResourceCountChange", instance);

    public void BuyResourceRefill(ResourceInstance resource, Currency price)
    {
        if (!resource.CanProduce || !CurrenciesController.Instance.TakeFor(resource, price)) return;
        resource.Refill();
        ResourceCountChange(resource);
    }

    /// <summary>A part of what went into the pieces, as far as the bins have room.</summary>
    public List<KeyIntPair> GetRefund(CraftedItem item, long amountToDiscard) =>
    [
        .. from cost in item.Blueprint.ResourcesCost
           let room = Resources.GetResourceInstance(cost.GetID()) is { } resource ? resource.MaxCount - resource.Count : 0
           where room > 0
           select new KeyIntPair(cost.GetID(), Math.Min(room, (int)(cost.Value * DiscardedShare * amountToDiscard + 1))),
    ];

    /// <summary>Gives back the refund. Whoever calls takes the pieces away.</summary>
    public void DiscardCraftedItem(CraftedItem item, long amountToDiscard)
    {
        foreach (var part in GetRefund(item, amountToDiscard)) Resources.GetResourceInstance(part.GetID())!.Put(part.Value);
    }

    [ObserverMethod] void OnInitializeControllers() => Resources.Reinstance();

    [ObserverMethod]
    void OnBuildingUnlocked(BuildingInstance building)
    {
        if (ResourceRepository.Instance.GetFirst(row => row.buildingId == building.GetID()) is { } row) Resources.AddNewResource(row);
    }

    // ---- bins

    ResourceInstance? HeldBy(MapObjectInstance piece) => piece is ResourceBinInstance bin ? Resources.GetResourceInstance(bin.ResourceBin.ResourceId) : null;

    /// <summary>It comes full.</summary>
    [ObserverMethod]
    void OnBuyMapObject(MapObjectInstance piece)
    {
        if (HeldBy(piece) is not { } resource) return;
        resource.Put(((ResourceBinInstance)piece).StorageCap);
        resource.StartProduction();
    }

    [ObserverMethod] void OnRestoreMapObject(MapObjectInstance piece) => HeldBy(piece)?.StartProduction();
    [ObserverMethod] void OnResourceBinUpgraded(ResourceBinInstance bin) => HeldBy(bin)?.StartProduction();

    /// <summary>What no bin holds any more is lost.</summary>
    [ObserverMethod]
    void OnRemoveMapObject(MapObjectInstance piece)
    {
        if (HeldBy(piece) is { } resource && resource.Count > resource.MaxCount) resource.Take(resource.Count - resource.MaxCount);
    }
}
