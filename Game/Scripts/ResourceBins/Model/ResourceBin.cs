namespace NSResourceBin.Model;

using NSCopperKettle.Model;
using NSMapObject.Model;
using NSResource.Model;

[ShownById(HasPicture = false)]
public sealed class ResourceBin : FurnitureForSale<ResourceBinStage, ResourceBinLevel>
{
    [Refers<Resource>] public string resourceId = "";

    public string ResourceId => resourceId;
    public IReadOnlyList<ResourceBinLevel> ResourceBinLevels => Levels;
    public override int InShopCount => ResourceBinController.Instance.ResourceBins.InShop.Count(piece => piece.MapObjectId == id);
}

public sealed class ResourceBinStage : ListModel<ResourceBinLevel>;

public sealed class ResourceBinLevel : MapObjectLevel
{
    [Saved] int storageCap;
    [Saved] KeyIntPair requiredBuilding = new();
    /// <summary>Units of its resource that it holds while it stands in the shop.</summary>
    public int StorageCap => storageCap;
    /// <summary>The building that belongs to this level, and how far it must have come.</summary>
    public KeyIntPair RequiredBuildingLevel => requiredBuilding;
}
