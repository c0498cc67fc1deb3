namespace NSCopperKettle.Model.Map;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>A rectangle of tiles. It never changes; moving it gives another one.</summary>
public sealed class TileGrid : Model
{
    [Saved] int width, height, x, y;
    readonly HashSet<Tile> tiles = [];

    public TileGrid(int width, int height) : this(width, height, 0, 0) { }
    public TileGrid(int width, int height, Tile origin) : this(width, height, origin.X, origin.Y) { }

    public TileGrid(int width, int height, int x, int y)
    {
        this.width = Math.Max(0, width);
        this.height = Math.Max(0, height);
        this.x = x;
        this.y = y;
        for (var i = x; i < x + width; i++)
            for (var j = y; j < y + height; j++) tiles.Add(new Tile(i, j));
    }

    public int Width => width;
    public int Height => height;
    public int X => x;
    public int Y => y;
    public Vector3 Middle => new(x + width / 2f, y + height / 2f, 0);
    public List<Tile> Tiles => [.. tiles];

    public override string GetID() => $"{width}x{height}";
    public override int GetHashCode() => Tile.Pairing(x, y);

    public bool Contains(Tile tile) => tiles.Contains(tile);
    public bool Contains(TileGrid other) => other.tiles.IsSubsetOf(tiles);
    public bool Overlaps(TileGrid other) => tiles.Overlaps(other.tiles);

    public TileGrid MoveTo(int x, int y) => new(width, height, x, y);
    public TileGrid MoveTo(Tile tile) => MoveTo(tile.X, tile.Y);
    public TileGrid MoveBy(int dx, int dy) => MoveTo(x + dx, y + dy);
}
