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
        foreach (var image in typeImages) image.Object.SetActive(false);
        var taken = row.Slots.SelectMany(slot => slot.List).Distinct().ToArray();
        types.Cell = new Vector2(taken.Length == 1 ? 88 : 64);
        foreach (var type in taken)
        {
            var image = GetOrCreateItem(typeImage, typeImages);
            image.LoadSprite(type);
            image.Object.SetActive(true);
        }
    }
}
