/*
 * Pins down the arithmetic of tiles, grids and paths, and the mapping between tiles and world
 * positions. Only the last test needs a running game, because the mapping belongs to
 * MapController.
 */
namespace CopperKettle.Tests.Floor;

using System.Numerics;
using NSCopperKettle.Model.Map;
using NSMap;

public class TileTests
{
    /// <summary>
    /// The numbers follow (x + y)(x + y + 1) / 2 + y, so (2, 3) gives 15 + 3 = 18 and (1, 0)
    /// differs from (0, 1).
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(1, 0, 1)]
    [InlineData(0, 1, 2)]
    [InlineData(2, 3, 18)]
    public void Every_tile_has_its_number(int x, int y, int hash) => Assert.Equal(hash, new Tile(x, y).GetHashCode());

    [Fact]
    public void Tiles_and_grids_say_what_they_are()
    {
        Assert.Equal("3,4", new Tile(3, 4).GetID());
        Assert.Equal("2x3", new TileGrid(2, 3).GetID());
        Assert.Equal("0x3", new TileGrid(-1, 3).GetID());
        // Diagonal steps count as the root of two: one diagonal and two straight steps make
        // 3.4142.
        Assert.Equal(3.4142137f, new Tile(0, 0).Distance(new Tile(3, 1)));
        // An empty grid lies within even an empty map, yet overlaps nothing.
        Assert.True(new TileMap().Contains(new TileGrid(0, 0)));
        Assert.False(new TileMap().Overlaps(new TileGrid(0, 0)));
    }

    [Fact]
    public void Paths_are_short_and_go_up_first()
    {
        var map = new TileMap();
        map.Add(new TileGrid(3, 3));
        Assert.Equal("0,0 0,1 1,1", string.Join(' ', Pathfinding.FindPath(map, new Tile(0, 0), new Tile(1, 1))!));
        // The start needn't be on the map, and a path to itself is that one tile. A goal off the
        // map gives null.
        Assert.Equal("9,9", string.Join(' ', Pathfinding.FindPath(map, new Tile(9, 9), new Tile(9, 9))!));
        Assert.Equal(4, Pathfinding.FindPath(map, new Tile(-1, 0), new Tile(2, 0))!.Count);
        Assert.Null(Pathfinding.FindPath(map, new Tile(0, 0), new Tile(5, 5)));
    }

    [Fact]
    public void The_floor_is_a_tilted_plane()
    {
        using var game = HeadlessGame.Start("taught");
        game.OpenShop();
        var map = MapController.Instance;
        var step = map.GetWorldPosition(new Tile(1, 0)) - map.GetWorldPosition(new Tile(0, 0));
        Assert.Equal(0, (step - new Vector3(0.70710678f, 0.35355339f, 0.61237244f)).Length(), 5);
        var place = map.GetWorldPosition(new Tile(10, 2));
        // X is (10 - 2) * 0.7071 and Y is (10 + 2) * 0.35355.
        Assert.Equal((5.6569f, 4.2426f), (MathF.Round(place.X, 4), MathF.Round(place.Y, 4)));
        Assert.Equal(new Tile(10, 2), map.GetMapTile(place));
        // Half a tile goes to the even one.
        foreach (var (x, y, tile) in ((float, float, Tile)[])[(2.4f, -3.6f, new(2, -4)), (2.5f, -3.5f, new(2, -4)), (3.5f, 0.5f, new(4, 0))])
            Assert.Equal(tile, map.GetMapTile(map.GetWorldPosition(new Vector3(x, y, 0))));
    }
}
