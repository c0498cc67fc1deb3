namespace NSResourceBin.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSMapObject.Save;
using NSResourceBin.Model;

public sealed class ResourceBinInstance : MapObjectLevelInstance
{
    ResourceBin? row;

    ResourceBinInstance() { }
    public ResourceBinInstance(ResourceBin resourceBin, Tile tile) : base(resourceBin.GetID(), tile) => row = resourceBin;

    public ResourceBin ResourceBin => row ??= ResourceBinRepository.Instance.GetByID(MapObjectId)!;
}
