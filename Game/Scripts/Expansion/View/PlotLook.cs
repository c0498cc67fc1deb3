namespace NSCopperKettle.Start;

using System.Numerics;
using NSCopperKettle.Model.Map;

/// <summary>The ground beside the shop: a green plot within a rope, or the sand of a building site.</summary>
static class PlotLook
{
    public static SceneObject Build(SceneObject parent, TileGrid grid, bool isSite)
    {
        var plot = MapParts.Group(parent, "plot", MapLayers.Ground, order: 1);
        MapParts.Floor(plot, isSite ? "plot-sand" : "plot-grass", grid.X, grid.Y, grid.Width, grid.Height);
        if (!isSite) AddRope(plot, grid);
        return plot;
    }

    static void AddRope(SceneObject plot, TileGrid grid)
    {
        var (right, top) = (grid.X + grid.Width, grid.Y + grid.Height);
        // Where the plot touches the shop, the wall is its border.
        AddRope(plot, grid, withLeft: grid.X == 0, withFront: grid.Y == 0);
        foreach (var (x, y) in ((int, int)[])[(right, top), grid.X == 0 ? (0, top) : (right, 0)]) MapParts.Picture(plot, "plot-stake", x, y);
    }

    public static void AddRope(SceneObject parent, TileGrid grid, bool withLeft = true, bool withFront = true)
    {
        var (right, top) = (grid.X + grid.Width, grid.Y + grid.Height);
        for (var y = grid.Y; y < top; y++)
        {
            MapParts.Picture(parent, "plot-rope", right, y);
            if (withLeft) MapParts.Picture(parent, "plot-rope", grid.X, y);
        }
        for (var x = grid.X; x < right; x++)
        {
            MapParts.Picture(parent, "plot-rope", x, top, flip: true);
            if (withFront) MapParts.Picture(parent, "plot-rope", x, grid.Y, flip: true);
        }
    }
}
