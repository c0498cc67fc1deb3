namespace NSMap.View;

using System.Numerics;
using NSCopperKettle.Model.Map;

/// <summary>A way along the street to one of the shop's doors. It begins where nobody looks.</summary>
public sealed class ShopPath : Component
{
    [Authored] Transform[] path = [];
    [Authored] Transform shopEntrance;

    /// <summary>Tiles from the street to the doorstep, and the tile behind the door.</summary>
    static readonly (string Name, (int X, int Y)[] Way, (int X, int Y) Door)[] all =
    [
        ("From the market", [(-3, 16), (-3, 9), (-2, 6), (-1, 6)], (0, 6)),
        ("From the bridge", [(-4, -9), (-4, -3), (-3, 3), (-2, 6), (-1, 6)], (0, 6)),
        ("From the forest", [(16, -3), (9, -3), (6, -2), (6, -1)], (6, 0)),
        ("First customers", [(-3, 13), (-3, 8), (-2, 6), (-1, 6)], (0, 6)),
    ];

    /// <summary>The last one is for the tutorial.</summary>
    public static ShopPath[] AddAll(SceneObject street) => [.. all.Select(way => Add(street, way.Name, way.Way, way.Door))];

    static ShopPath Add(SceneObject street, string name, (int X, int Y)[] way, (int X, int Y) door)
    {
        var made = new SceneObject(name, street).Add<ShopPath>();
        Transform Mark(string mark, (int X, int Y) tile)
        {
            var at = new SceneObject(mark, made.Object).Transform;
            at.LocalPosition = new Vector3(tile.X, tile.Y, 0);
            return at;
        }
        made.path = [.. way.Select((tile, i) => Mark($"{i + 1}", tile))];
        made.shopEntrance = Mark("door", door);
        return made;
    }

    public Vector3 SpawnPosition => path[0].Position;
    public List<Tile> PathToShop => [.. path.Select(TileUnder)];
    public List<Tile> ExitPath => [.. Enumerable.Reverse(path).Select(TileUnder)];
    public Tile ShopEntrance => TileUnder(shopEntrance);

    static Tile TileUnder(Transform mark) => MapController.Instance.GetMapTile(mark.Position);
}
