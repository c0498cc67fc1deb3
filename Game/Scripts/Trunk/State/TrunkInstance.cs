namespace NSTrunk.Save;

using NSCopperKettle.Model.Map;
using NSMapObject.Save;
using NSTrunk.Model;

public sealed class TrunkInstance : FurnitureInstance<Trunk, TrunkStage, TrunkLevel>
{
    TrunkInstance() { }
    public TrunkInstance(Trunk trunk, Tile tile) : base(trunk.GetID(), tile) { }

    protected override Trunk FindRow() => TrunkRepository.Instance.GetByID(MapObjectId)!;
    public Trunk Trunk => Row;
    public TrunkLevel TrunkLevel => CurrentLevel;
    public TrunkLevel NextTrunkLevel => NextLevel;
    public int InventoryCap => CurrentLevel.InventoryCap;
}
