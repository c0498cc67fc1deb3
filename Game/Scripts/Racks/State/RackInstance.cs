namespace NSRack.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSMapObject.Save;
using NSRack.Model;

public sealed class RackInstance : MapObjectLevelInstance
{
    Rack? row;

    RackInstance() { }
    public RackInstance(Rack rack, Tile tile) : base(rack.GetID(), tile) => row = rack;

    public Rack Rack => row ??= RackRepository.Instance.GetByID(MapObjectId)!;

    public int EnergyCap => Rack.Stages.SelectMany(s => s.List).ElementAt(Level).energyCap;
}
