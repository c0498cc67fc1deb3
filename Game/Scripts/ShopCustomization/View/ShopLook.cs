namespace NSShopCustomization.View;

using System.Numerics;
using NSExpansion.Model;
using NSMap.View;

/// <summary>Builds the shop's rooms: floors, the two back walls with their windows, and the kerb at the open sides.</summary>
static class ShopLook
{
    static readonly Color lamplight = new(1, 0.79f, 0.45f, 0.52f);

    /// <summary>Parts of the floor that can have designs of their own: four in the first room, one more with each extension.</summary>
    public static IEnumerable<(Vector2 Place, Vector2 Size)> PartsOf(Expansion row)
    {
        var (place, size) = (new Vector2(row.originTile.X, row.originTile.Y), new Vector2(row.width, row.height));
        if (row.GetID() != "0") return [(place, size)];
        var near = new Vector2(MathF.Floor(size.X / 2), MathF.Floor(size.Y / 2));
        var far = size - near;
        return
        [
            (place, near), (place + near with { Y = 0 }, new Vector2(far.X, near.Y)),
            (place + near with { X = 0 }, new Vector2(near.X, far.Y)), (place + near, far),
        ];
    }

    public static void Build(ExpansionPrefab look, SceneObject ground, SceneObject walls, IEnumerable<(Vector2 Place, Vector2 Size)> parts, Vector2 room)
    {
        var floor = ShopCustomizationRepository.Instance.DefaultFloor.id;
        var wall = ShopCustomizationRepository.Instance.DefaultWallFrame.id;
        List<MapFloor> floors = [.. parts.Select(part => MapParts.Floor(ground, floor, part.Place.X, part.Place.Y, part.Size.X, part.Size.Y))];
        AddLight(ground, room);
        AddKerb(ground, room);

        List<MapSprite> frames = [], papers = [], corners = [];
        var (width, height) = ((int)room.X, (int)room.Y);
        var (back, side) = (new SceneObject(MovingWalls.Back, walls), new SceneObject(MovingWalls.Side, walls));
        for (var x = width - 1; x >= 0; x--) papers.Add(MapParts.Picture(back, "Paper" + wall, x, height - 1));
        foreach (var x in Windows(width)) MapParts.Picture(back, "window-left", x, height - 1);
        for (var y = height - 1; y >= 0; y--) frames.Add(MapParts.Picture(side, wall, width - 1, y));
        foreach (var y in Windows(height)) MapParts.Picture(side, "window-right", width - 1, y);
        foreach (var (x, y) in ((int, int)[])[(width, height), (0, height), (width, 0)]) corners.Add(MapParts.Picture(walls, "Corner" + wall, x, y));
        look.Bind(floors, frames, papers, corners);
    }

    static IEnumerable<int> Windows(int length) => Enumerable.Range(0, length).Where(i => i % 12 is 2 or 4 or 9);

    static void AddLight(SceneObject ground, Vector2 room)
    {
        foreach (var x in Windows((int)room.X)) MapParts.Picture(ground, "window-light", x, room.Y - 1);
        MapParts.Light(ground, room.X / 2 - 0.5f, room.Y / 2 - 0.5f, room.X * 0.56f, lamplight);
    }

    static void AddKerb(SceneObject ground, Vector2 room)
    {
        for (var y = (int)room.Y - 1; y >= 0; y--) MapParts.Picture(ground, "street-kerb", -1, y);
        for (var x = (int)room.X - 1; x >= 0; x--) MapParts.Picture(ground, "street-kerb", x, -1, flip: true);
        MapParts.Picture(ground, "street-kerb-corner", -1, -1);
    }
}
