/*
 * Fills a card from a row and the stored copies of it, and buys a new piece if there is none. Each
 * kind supplies its stored pieces and a way to make a new one, and extends Setup with its own
 * details.
 */
namespace NSInventory.View;

using NSCopperKettle.Model;
using NSMapObject;
using NSMapObject.Model;
using NSMapObject.Save;

/// <summary>A card of furniture with levels. Of several stored copies the best one is placed first.</summary>
public abstract class LevelledFurnitureItem<TRow, TStage, TLevel> : FurnitureItem
    where TRow : FurnitureForSale<TStage, TLevel> where TStage : ListModel<TLevel> where TLevel : MapObjectLevel
{
    [Authored] Label levelText;

    protected TRow Row { get; private set; } = null!;
    /// <summary>Of the piece on the card, from 0.</summary>
    protected int Level { get; private set; }
    protected abstract MapObjectLevelInstance NewPiece();
    protected abstract IEnumerable<MapObjectLevelInstance> OutOfShop { get; }

    public virtual void Setup(TRow row)
    {
        // Set first, since Buy and NewPiece work from it later.
        Row = row;
        var copies = OutOfShop.Where(piece => piece.MapObjectId == row.GetID()).ToArray();
        // Null if there are no copies, which makes the card one for buying.
        var best = copies.MaxBy(piece => piece.Level);
        Setup(row.GetID(), best, copies.Length);
        Level = best?.Level ?? 0;
        // Levels count from 0, the label from 1.
        levelText.SetLocalize("LevelNumber", $"{Level + 1}");
        itemImage.LoadSprite(best?.PrefabId ?? $"{row.GetID()}_{row.stages[0].GetID()}");
        ShowCount(best == null ? $"{row.InShopCount}/{row.MaxCount}" : null);
        if (best == null) ShowPrice(row.GoldPrice);
    }

    protected override void Buy() => MapObjectController.Instance.CheckForSpaceAndTryBuyMapObject(NewPiece(), Row.GoldPrice);
}
