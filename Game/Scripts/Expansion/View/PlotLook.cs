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
        for (var y = grid.Y; y < top; y++)
            foreach (var x in (int[])[right, grid.X]) MapParts.Picture(plot, "plot-rope", x, y);
        for (var x = grid.X; x < right; x++)
            foreach (var y in (int[])[top, grid.Y]) MapParts.Picture(plot, "plot-rope", x, y, flip: true);
        foreach (var (x, y) in ((int, int)[])[(right, top), (grid.X, top), (right, grid.Y), (grid.X, grid.Y)]) MapParts.Picture(plot, "plot-stake", x, y);
    }
}
