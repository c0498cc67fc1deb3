namespace NSExpansion.View;

using System.Numerics;
using NSCopperKettle.Model.Map;
using NSMap.View;
using NSShopCustomization;

/// <summary>The ground beside the shop: a green plot within a rope, or a building site whose floor is laid row by row.</summary>
sealed class ExpansionPlot : Component
{
    TileGrid grid = null!;
    MapFloor? laid;

    bool RunsAway => grid.Height > grid.Width;

    public static ExpansionPlot Create(SceneObject parent, TileGrid grid, bool isSite)
    {
        var plot = MapParts.Group(parent, "plot", MapLayers.Ground, order: 1).Add<ExpansionPlot>();
        plot.grid = grid;
        MapParts.Floor(plot.Object, isSite ? "plot-sand" : "plot-grass", grid.X, grid.Y, grid.Width, grid.Height);
        if (isSite) plot.StartBuilding();
        else plot.AddBorder();
        return plot;
    }

    /// <param name="part">0 to 1.</param>
    public void ShowProgress(float part)
    {
        if (laid == null) return;
        var rows = MathF.Floor(part * Math.Max(grid.Width, grid.Height));
        laid.Enabled = rows > 0;
        laid.Tiles = RunsAway ? new Vector2(grid.Width, rows) : new Vector2(rows, grid.Height);
    }

    void StartBuilding()
    {
        laid = MapParts.Floor(Object, ShopCustomizationRepository.Instance.DefaultFloor.id, grid.X, grid.Y, 0, 0);
        var (right, top) = (grid.X + grid.Width, grid.Y + grid.Height);
        // Material lies where the floor comes last.
        (string Sprite, float X, float Y)[] things = RunsAway
            ? [("site-planks", right - 1, top - 4), ("site-bricks", right - 1, top - 6), ("site-bench", right - 1, grid.Y)]
            : [("site-planks", right - 4, top - 2), ("site-bricks", right - 6, top - 1), ("site-bench", grid.X, top - 2)];
        foreach (var (sprite, x, y) in things) MapParts.Picture(Object, sprite, x, y);
    }

    /// <summary>Where the plot touches the shop, the wall is its border.</summary>
    void AddBorder()
    {
        var (right, top) = (grid.X + grid.Width, grid.Y + grid.Height);
        AddRope(Object, grid, withLeft: grid.X == 0, withFront: grid.Y == 0);
        foreach (var (x, y) in ((int, int)[])[(right, top), grid.X == 0 ? (0, top) : (right, 0)]) MapParts.Picture(Object, "plot-stake", x, y);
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
