namespace CopperKettle.Workbench;

using System.Numerics;
using CopperKettle.Hosting;
using Hollix;

/// <summary>A furnished shop of 12 x 12 tiles made of the drawings alone: to look at the art, and to measure how it is drawn.</summary>
static class SampleShop
{
    const int Side = 12;

    public static Engine Build(float zoom = 1)
    {
        var engine = new Engine();
        Screen.Resize(1920, 1080);
        Sprites.Index(GameHost.ContentFolder);
        People.Index(Path.Combine(GameHost.ContentFolder, "Figures", "Parts"));
        var camera = Scenes.Persistent.Add(new SceneObject("camera")).Add<Camera>();
        camera.Size = 540 * MapPlane.DrawingScale / zoom;
        // The shop's front corner is seen at (960, 945).
        camera.Transform.Position = new Vector3(0, (945 - 32 - 540) * MapPlane.DrawingScale, 0);
        Ground();
        Walls();
        Furniture();
        return engine;
    }

    static void Ground()
    {
        Floor("street-cobbles", -16, -16, 40, 40, order: 0);
        Floor("floor-flagstone", -1, -1, Side + 4, 1, order: 1);
        Floor("floor-flagstone", -1, 0, 1, Side + 3, order: 1);
        Floor("floor-planks", 0, 0, Side, Side, order: 2);
        for (var i = 0; i < Side; i++)
        {
            Put("street-kerb", -1, i, MapLayers.Ground, order: 3);
            Put("street-kerb", i, -1, MapLayers.Ground, order: 3, flip: true);
        }
        Put("street-kerb-corner", -1, -1, MapLayers.Ground, order: 4);
    }

    static void Walls()
    {
        for (var i = Side - 1; i >= 0; i--)
        {
            Put("wall-plaster-left", i, Side - 1, MapLayers.Walls);
            Put("wall-plaster-right", Side - 1, i, MapLayers.Walls);
            if (i is not (2 or 4 or 9)) continue;
            Put("window-left", i, Side - 1, MapLayers.Walls, order: 1);
            Put("window-right", Side - 1, i, MapLayers.Walls, order: 1);
        }
        foreach (var (x, y) in ((int, int)[])[(Side, Side), (0, Side), (Side, 0)]) Put("wall-plaster-corner", x, y, MapLayers.Walls, order: 2);
    }

    static void Furniture()
    {
        Put("rug", 2, 5, MapLayers.Marks);
        foreach (var (id, x, y, flip) in ((string, int, int, bool)[])
        [
            ("counter-1", 5, 5, false), ("weapon-rack-1", 5, 1, false), ("trunk-1", 10, 2, false), ("iron-bin-1", 10, 10, false),
            ("armour-rack-1", 3, 9, false), ("umbrella-barrel", 0, 5, false), ("cat-cushion", 7, 9, false), ("floor-lamp", 8, 10, false),
            ("fireplace", 5, 11, false), ("potted-fern", 1, 11, false), ("potted-fern", 11, 7, false), ("bookcase", 11, 5, false),
            ("door", -1, 6, false), ("street-lantern", -1, 2, false), ("street-lantern", 2, -1, true),
            ("street-hedge", -1, 9, false), ("street-hedge", -1, 10, false), ("street-hedge", 9, -1, true), ("street-hedge", 10, -1, true),
        ]) Put(id, x, y, MapLayers.Things, flip: flip);
    }

    public static void Floor(string id, int x, int y, int width, int height, int order)
    {
        var spot = Stand(id, x, y, MapLayers.Ground, order);
        var floor = spot.Object.Add<MapFloor>();
        (floor.Tile, floor.Tiles) = (Sprites.Find(id), new Vector2(width, height));
    }

    public static DrawGroup Put(string id, float x, float y, int layer, int order = 0, bool flip = false)
    {
        var group = Stand(id, x, y, layer, order);
        var picture = group.Object.Add<MapSprite>();
        picture.Sprite = Sprites.Find(id)!;
        group.Footprint = flip ? new Vector2(picture.Sprite.Footprint.Y, picture.Sprite.Footprint.X) : picture.Sprite.Footprint;
        if (flip) group.Transform.LocalScale = new Vector3(-1, 1, 1);
        return group;
    }

    public static DrawGroup Stand(string name, float x, float y, int layer, int order)
    {
        var place = new SceneObject(name);
        place.Transform.LocalPosition = MapPlane.ToWorld(new Vector2(x, y));
        var group = place.Add<DrawGroup>();
        (group.Layer, group.Order) = (layer, order);
        Scenes.Persistent.Add(place);
        return group;
    }
}
