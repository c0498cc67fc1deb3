namespace NSCopperKettle.Model.Map;

/// <summary>A set of tiles.</summary>
public sealed class TileMap
{
    readonly HashSet<Tile> tiles = [];

    public HashSet<Tile> Tiles => [.. tiles];
    public int Count => tiles.Count;

    public bool Contains(Tile tile) => tiles.Contains(tile);
    public bool Contains(TileGrid grid) => grid.Tiles.TrueForAll(tiles.Contains);
    public bool Overlaps(TileGrid grid) => grid.Tiles.Exists(tiles.Contains);

    public void Add(Tile tile) => tiles.Add(tile);
    public void Add(IEnumerable<Tile> all) => tiles.UnionWith(all);
    public void Add(TileGrid grid) => Add(grid.Tiles);

    public void Subtract(Tile tile) => tiles.Remove(tile);
    public void Subtract(IEnumerable<Tile> all) => tiles.ExceptWith(all);
    public void Subtract(TileGrid grid) => Subtract(grid.Tiles);

    public void Clear() => tiles.Clear();
}
