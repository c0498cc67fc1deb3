namespace NSExpansion.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;

/// <summary>A piece of floor that the shop can grow by. Rows stand in the order of their numbers, without a gap.</summary>
public sealed class Expansion : Model
{
    public string id = "";
    public int levelRequired;
    public Tile originTile = new(0, 0);
    public int width, height, capacity, maxCustomersInShop, goldCost, crystalCost;
    /// <summary>Seconds of building.</summary>
    public long completionTime;

    public override string GetID() => id;
    public TileGrid TileGrid => new(width, height, originTile);
    public Gold GoldCost => Gold.ValueOf(goldCost);
    public Crystal CrystalCost => Crystal.ValueOf(crystalCost);
}
