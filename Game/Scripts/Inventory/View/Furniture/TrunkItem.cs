/*
 * Adds to the levelled card how much a trunk holds.
 */
namespace NSInventory.View;

using NSCopperKettle.Model.Map;
using NSMapObject.Save;
using NSTrunk;
using NSTrunk.Model;
using NSTrunk.Save;

public sealed class TrunkItem : LevelledFurnitureItem<Trunk, TrunkStage, TrunkLevel>
{
    [Authored] Label roomText;

    protected override IEnumerable<MapObjectLevelInstance> OutOfShop => TrunkController.Instance.Trunks.OutOfShop;
    protected override MapObjectLevelInstance NewPiece() => new TrunkInstance(Row, new Tile(0, 0));

    public override void Setup(Trunk row)
    {
        base.Setup(row);
        // Needs the base's Setup before it, which sets Level: that of the best stored copy, or 0
        // for a new trunk.
        roomText.SetLocalize("Holds", $"{row.GetLevel(Level).InventoryCap}");
    }
}
