namespace NSResourceBin.Save;

using NSCopperKettle.Model.Map;
using NSMapObject.Save;
using NSResourceBin.Model;

public sealed class ResourceBinInstance : FurnitureInstance<ResourceBin, ResourceBinStage, ResourceBinLevel>
{
    ResourceBinInstance() { }
    public ResourceBinInstance(ResourceBin resourceBin, Tile tile) : base(resourceBin.GetID(), tile) { }

    protected override ResourceBin FindRow() => ResourceBinRepository.Instance.GetByID(MapObjectId)!;
    public ResourceBin ResourceBin => Row;
    public ResourceBinLevel CurrentResourceBinLevel => CurrentLevel;
    public ResourceBinLevel NextResourceBinLevel => NextLevel;
    public int StorageCap => CurrentLevel.StorageCap;
}
