namespace NSMap.View;

using System.Numerics;

/// <summary>Puts still pictures on the map; nobody can touch them.</summary>
static class MapParts
{
    public static SceneObject Group(SceneObject parent, string name, int layer, int order = 0)
    {
        var made = new SceneObject(name, parent);
        var group = made.Add<DrawGroup>();
        (group.Layer, group.Order) = (layer, order);
        return made;
    }

    static T Add<T>(SceneObject parent, string name, float x, float y) where T : Graphic, new()
    {
        var made = new SceneObject(name, parent);
        made.Transform.LocalPosition = new Vector3(x, y, 0);
        var graphic = made.Add<T>();
        graphic.CatchesPointer = false;
        return graphic;
    }

    /// <param name="flip">Mirrored, for the other side of a corner.</param>
    public static MapSprite Picture(SceneObject parent, string sprite, float x, float y, bool flip = false)
    {
        var picture = Add<MapSprite>(parent, sprite, x, y);
        picture.Sprite = Sprites.Find(sprite);
        if (flip) picture.Transform.LocalScale = new Vector3(-1, 1, 1);
        SmallLife.On(picture);
        return picture;
    }

    public static MapFloor Floor(SceneObject parent, string sprite, float x, float y, float width, float height)
    {
        var floor = Add<MapFloor>(parent, sprite, x, y);
        (floor.Tile, floor.Tiles) = (Sprites.Find(sprite), new Vector2(width, height));
        return floor;
    }

    public static void Light(SceneObject parent, float x, float y, float radius, Color color, Color edge = default)
    {
        var light = Add<MapLight>(parent, "light", x, y);
        (light.Color, light.Radius, light.Edge) = (color, radius, edge);
    }

    /// <summary>Something that people and furniture pass in front of and behind.</summary>
    public static void Stand(SceneObject parent, string sprite, float x, float y, bool flip = false)
    {
        var place = Group(parent, sprite, MapLayers.Things);
        place.Transform.LocalPosition = new Vector3(x, y, 0);
        place.Require<DrawGroup>().Footprint = Vector2.One;
        Picture(place, sprite, 0, 0, flip);
    }
}
