/*
 * Adds to the levelled card the resource that the bin is for. The base gets the bins in storage
 * and a new bin from here.
 */
namespace NSInventory.View;

using NSCopperKettle.Model.Map;
using NSMapObject.Save;
using NSResourceBin;
using NSResourceBin.Model;
using NSResourceBin.Save;

public sealed class ResourceBinItem : LevelledFurnitureItem<ResourceBin, ResourceBinStage, ResourceBinLevel>
{
    [Authored] Image resourceImage;
    [Authored] Label resourceText;

    public ResourceBin ResourceBin => Row;
    protected override IEnumerable<MapObjectLevelInstance> OutOfShop => ResourceBinController.Instance.ResourceBins.OutOfShop;
    /// <summary>
    /// Called only on a purchase, so filling the card creates no piece.
    /// </summary>
    protected override MapObjectLevelInstance NewPiece() => new ResourceBinInstance(Row, new Tile(0, 0));

    public override void Setup(ResourceBin row)
    {
        base.Setup(row);
        resourceImage.LoadSprite(row.ResourceId);
        resourceText.SetLocalize("Holds", $"{row.GetLevel(0).StorageCap}");
    }
}
