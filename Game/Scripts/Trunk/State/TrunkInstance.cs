namespace NSTrunk.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSMapObject.Save;
using NSTrunk.Model;

public sealed class TrunkInstance : MapObjectLevelInstance
{
    Trunk? row;

    TrunkInstance() { }
    public TrunkInstance(Trunk trunk, Tile tile) : base(trunk.GetID(), tile) => row = trunk;

    public Trunk Trunk => row ??= TrunkRepository.Instance.GetByID(MapObjectId)!;
}
