/*
 * Adds to the levelled card the types of goods that a rack takes. The base gets the racks in
 * storage and a new rack from here.
 */
namespace NSInventory.View;

using System.Numerics;
using NSCopperKettle.Model.Map;
using NSMapObject.Save;
using NSRack;
using NSRack.Model;
using NSRack.Save;

public sealed class RackItem : LevelledFurnitureItem<Rack, RackStage, RackLevel>
{
    [Authored] Image typeImage;
    [Authored] Grid types;
    readonly List<Image> typeImages = [];

    public Rack Rack => Row;
    protected override IEnumerable<MapObjectLevelInstance> OutOfShop => RackController.Instance.Racks.OutOfShop;
    protected override MapObjectLevelInstance NewPiece() => new RackInstance(Row, new Tile(0, 0));

    public override void Setup(Rack row)
    {
        base.Setup(row);
        // Slots may share types, so each is shown once.
        var taken = row.Slots.SelectMany(slot => slot.List).Distinct().ToArray();
        // A single type gets a larger picture: 88 instead of 64.
        types.Cell = new Vector2(taken.Length == 1 ? 88 : 64);
        Fill(typeImage, typeImages, taken, (image, type) => image.LoadSprite(type));
    }
}
