namespace NSInventory.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSMapObject.Save;
using NSRack;
using NSRack.Model;
using NSRack.Save;

public sealed class RackItem : LevelledFurnitureItem<Rack, RackStage, RackLevel>
{
    [Authored] Image typeImage;
    readonly List<Image> typeImages = [];

    public Rack Rack => Row;
    protected override IEnumerable<MapObjectLevelInstance> OutOfShop => RackController.Instance.Racks.OutOfShop;
    protected override MapObjectLevelInstance NewPiece() => new RackInstance(Row, new Tile(0, 0));

    public override void Setup(Rack row)
    {
        base.Setup(row);
        foreach (var image in typeImages) image.Object.SetActive(false);
        foreach (var type in row.Slots.SelectMany(slot => slot.List).Distinct())
        {
            var image = GetOrCreateItem(typeImage, typeImages);
            image.LoadSprite(type);
            image.Object.SetActive(true);
        }
    }
}
