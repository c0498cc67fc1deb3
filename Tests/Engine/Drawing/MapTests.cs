namespace Hollix.Tests;

using System.Numerics;

public class MapTests : DrawingTest
{
    static readonly Vector2 piece = new(1, 1), longPiece = new(1, 3);

    static DrawGroup Stand(float x, float y, Vector2 footprint, int layer = MapLayers.Things)
    {
        var place = Scenes.Persistent.Add(new SceneObject($"{x} {y}"));
        place.Transform.LocalPosition = MapPlane.ToWorld(new Vector2(x, y));
        var group = place.Add<DrawGroup>();
        (group.Layer, group.Footprint) = (layer, footprint);
        return group;
    }

    static void IsBefore(DrawGroup front, DrawGroup back)
    {
        var order = DrawGroup.InOrder().ToList();
        Assert.True(order.IndexOf(front) > order.IndexOf(back), $"{front.Object.Name} should cover {back.Object.Name}");
    }

    [Fact]
    public void A_floor_place_and_the_world_place_belong_together()
    {
        var world = MapPlane.ToWorld(new Vector2(3, 5));
        Assert.Equal(1, (MapPlane.ToWorld(new Vector2(4, 5)) - world).Length(), 0.0001f);
        Assert.True((MapPlane.ToFloor(world) - new Vector2(3, 5)).Length() < 0.0001f);
    }

    [Fact]
    public void Things_cover_each_other_by_where_they_stand()
    {
        var counter = Stand(5, 5, longPiece);
        var before = Stand(4, 7, default);
        var behind = Stand(6, 5, default);
        var atNearEnd = Stand(5, 4, piece);
        var atFarEnd = Stand(5, 8, piece);
        var sign = Stand(20, 20, default, MapLayers.Signs);
        var rug = Stand(0, 0, new Vector2(2, 2), MapLayers.Marks);
        IsBefore(before, counter);
        IsBefore(counter, behind);
        IsBefore(atNearEnd, counter);
        IsBefore(counter, atFarEnd);
        IsBefore(sign, atNearEnd);
        IsBefore(atFarEnd, rug);
        before.Transform.LocalPosition = MapPlane.ToWorld(new Vector2(6, 7));
        IsBefore(counter, before);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 1)]
    [InlineData(false, -1)]
    public void A_picture_stands_on_its_tile_upright_and_may_be_mirrored(bool onTiltedFloor, int side)
    {
        var camera = Scenes.Persistent.Add(new SceneObject("camera")).Add<Camera>();
        (camera.Size, camera.Background) = (540 * MapPlane.DrawingScale, Color.Black);
        var group = Stand(0, 0, piece);
        if (onTiltedFloor) group.Transform.LocalRotation = MapPlane.Rotation;
        group.Transform.LocalScale = new Vector3(side, 1, 1);
        var picture = group.Object.Add<MapSprite>();
        picture.Sprite = Sprite(default, [.. Enumerable.Repeat(new string('r', 20) + new string('b', 20), 40)]);
        Draw();
        Sees(960 - 10 * side, 540, Red);
        Sees(960 + 10 * side, 540, Blue);
        Sees(960, 510, Black);
        group.Transform.LocalPosition = MapPlane.ToWorld(new Vector2(1, 0));
        Draw();
        Sees(960 + 64 - 10 * side, 508, Red);
        Sees(960, 540, Black);
        Assert.True(picture.Hit(new Vector2(0, 0)));
        Assert.False(picture.Hit(new Vector2(0, 30 * MapPlane.DrawingScale)));
    }

    [Fact]
    public void Who_walks_on_the_tilted_floor_is_as_sharp_as_somebody_on_a_level_one()
    {
        People.Index(Path.Combine(Kit.Content, "Figures", "Parts"));
        var camera = Scenes.Persistent.Add(new SceneObject("camera")).Add<Camera>();
        (camera.Size, camera.Background) = (540 * MapPlane.DrawingScale, Color.Black);
        var floor = Scenes.Persistent.Add(new SceneObject("floor"));
        var walker = new SceneObject("walker");
        walker.Add<DrawGroup>().Layer = MapLayers.Things;
        // One for both pictures: each breathes at a moment of their own.
        var figure = walker.Add<Figure>();
        (figure.Person, figure.Kind, figure.Still) = ("Marlo", FigureKind.MapFront, true);
        walker.SetParent(floor);
        // What a soft picture lacks: the steps from pixel to pixel.
        int Sharpness(Quaternion floorRotation)
        {
            floor.Transform.LocalRotation = floorRotation;
            walker.Transform.Position = MapPlane.ToWorld(new Vector2(0.3f, 0.2f));
            Draw();
            var steps = from y in Enumerable.Range(400, 140) from x in Enumerable.Range(900, 120) select Math.Abs(At(x, y).Green - At(x + 1, y).Green);
            return steps.Sum(step => step * step);
        }
        var level = Sharpness(Quaternion.Identity);
        Assert.InRange(Sharpness(MapPlane.Rotation), level * 0.95, level * 1.05);
    }

    [Theory]
    [InlineData(2.3f, 0.013f)]
    [InlineData(3.71f, 0.377f)]
    public void Shade_and_what_lies_beyond_it_meet_without_a_line(float radius, float place)
    {
        var camera = Scenes.Persistent.Add(new SceneObject("camera")).Add<Camera>();
        (camera.Size, camera.Background) = (540 * MapPlane.DrawingScale, Color.White);
        var shade = Stand(place, place, default).Object.Add<MapLight>();
        (shade.Radius, shade.Color, shade.Edge) = (radius, new Color(0, 0, 0, 0.5f), new Color(0, 0, 0, 0.5f));
        Draw();
        var seen = At(0, 0);
        for (var x = 0; x < 1920; x++) Sees(x, 540, seen);
        for (var y = 0; y < 1080; y++) Sees(960, y, seen);
    }

    [Fact]
    public void Light_that_was_hidden_for_long_is_still_there_when_it_is_seen_again()
    {
        Scenes.Persistent.Add(new SceneObject("camera")).Add<Camera>();
        var light = Stand(0, 0, default).Object.Add<MapLight>();
        Draw();
        light.Object.SetActive(false);
        Draw();
        for (var i = 0; i < 3; i++) White.Prepare(new Vector2(4096));
        Draw();
        var kept = SpriteMemory.Bytes;
        light.Object.SetActive(true);
        Draw();
        Assert.Equal(kept, SpriteMemory.Bytes);
    }

    /// <summary>It is kept as one picture while nothing of it changes; nobody may notice.</summary>
    [Fact]
    public void A_resting_ground_looks_as_it_is_now()
    {
        var camera = Scenes.Persistent.Add(new SceneObject("camera")).Add<Camera>();
        (camera.Size, camera.Background) = (540 * MapPlane.DrawingScale, Color.Black);
        var floor = Stand(0, 0, default, MapLayers.Ground);
        var picture = floor.Object.Add<MapSprite>();
        picture.Sprite = Sprite(default, [.. Enumerable.Repeat(new string('r', 40), 40)]);
        var walker = Stand(0, 0, default).Object.Add<MapSprite>();
        walker.Sprite = Sprite(default, "bbbb", "bbbb", "bbbb", "bbbb");
        void Rest()
        {
            for (var i = 0; i < 4; i++)
            {
                walker.Transform.LocalPosition += new Vector3(10 * MapPlane.DrawingScale, 0, 0);
                Draw();
            }
        }

        Rest();
        Sees(1000, 540, Blue);
        Sees(950, 540, Red);
        Sees(985, 540, Black);
        picture.Color = Color.Parse("#00FF00");
        Draw();
        Sees(950, 540, Black);
        picture.Color = Color.White;
        Rest();
        camera.Transform.LocalPosition = new Vector3(100 * MapPlane.DrawingScale, 0, 0);
        Draw();
        Sees(950, 540, Black);
        Sees(850, 540, Red);
        Rest();
        floor.Object.SetActive(false);
        Draw();
        Sees(850, 540, Black);
    }
}
