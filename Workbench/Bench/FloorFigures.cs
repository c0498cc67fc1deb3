namespace CopperKettle.Workbench;

using System.Numerics;
using CopperKettle.Trying;
using Hollix;
using NSCopperKettle.Model.Map;
using NSCraft.Save;
using NSCraft.View;
using NSExpansion;
using NSMap;
using NSMap.View;

/// <summary>The real shop, as large as it gets.</summary>
static class FloorFigures
{
    public static readonly Measurement[] All =
    [
        new("shop-ratio", "", 1.5, WalkingCrowd),
        new("path-ms", "ms", 0.2, Paths),
        new("day-memory-mb", "MB", 5, UntouchedDay),
    ];

    /// <summary>By how much the living objects of a shop that nobody touches grow from its first hour to the end of its first day.</summary>
    static double UntouchedDay()
    {
        using var game = HeadlessGame.Start("rich", width: 1280, height: 720).OpenShop();
        Leave(game, hours: 1);
        var before = GC.GetTotalMemory(forceFullCollection: true);
        Leave(game, hours: 23);
        return (GC.GetTotalMemory(forceFullCollection: true) - before) / 1048576.0;
    }

    static void Leave(HeadlessGame game, int hours)
    {
        for (var second = 0; second < hours * 3600; second++)
        {
            game.Engine.Step(1);
            // Its saves take real time, of which there is hardly any here.
            if (Web.Running > 0) game.Until(() => Web.Running == 0, "the end of saving");
        }
    }

    static readonly string[] kinds = ["weapon-rack-2", "potted-fern", "trunk-2", "armour-rack-3", "globe", "standing-clock"];

    static HeadlessGame LargestShop()
    {
        var game = HeadlessGame.Start("rich").OpenShop();
        foreach (var row in ExpansionRepository.Instance.GetAll().Skip(1)) MapController.Instance.AddShopTiles(row.TileGrid);
        for (var i = 0; i < 60; i++) AddPiece(kinds[i % kinds.Length], new Tile(1 + i % 8 * 3, 2 + i / 8 * 3));
        return game;
    }

    static void AddPiece(string id, Tile tile)
    {
        var place = new SceneObject(id, MapView.Instance.MapTransform.Object);
        place.Transform.LocalPosition = new Vector3(tile.X, tile.Y, 0);
        var (group, picture) = (place.Add<DrawGroup>(), place.Add<MapSprite>());
        picture.Sprite = Sprites.Find(id)!;
        (group.Layer, group.Footprint) = (MapLayers.Things, picture.Sprite.Footprint);
        Stock(picture);
        MapController.Instance.ShopTileMap.Subtract(new TileGrid((int)group.Footprint.X, (int)group.Footprint.Y, tile));
    }

    static void Stock(MapSprite rack)
    {
        for (var place = 1; place <= 4; place++)
            if (rack.PlaceOf($"{place}") is { } at)
                CraftedItemQualityViewShop.Make(rack.Object, $"{place}", new Vector2(at.X, at.Y), 0.36f).Setup(new CraftedItem("Sword_2_1", "Fine"));
    }

    /// <summary>30 people who find their own way between 60 pieces of furniture, the racks among them full of goods.</summary>
    static double WalkingCrowd()
    {
        using var game = LargestShop();
        MapShots.Guests(game, 30);
        return DrawingFigures.Ratio(game.Engine, _ => { });
    }

    /// <summary>From any free tile of the largest floor to any other, on average.</summary>
    static double Paths()
    {
        using var game = LargestShop();
        var map = MapController.Instance.ShopTileMap;
        var free = map.Tiles.OrderBy(t => t.X).ThenBy(t => t.Y).ToArray();
        var random = new Random(1);
        var ways = Enumerable.Range(0, 200).Select(_ => (free[random.Next(free.Length)], free[random.Next(free.Length)])).ToArray();
        return Bench.Time(() =>
        {
            foreach (var (from, to) in ways) Pathfinding.FindPath(map, from, to);
        }) / ways.Length;
    }
}
