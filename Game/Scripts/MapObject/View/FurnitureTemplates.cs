namespace NSMapObject.View;

using System.Numerics;

/// <summary>
/// Answers the template keys of furniture: every picture with a footprint that is known by such a key can stand in the shop.
/// </summary>
static class FurnitureTemplates
{
    public static Func<object>? Find(string key) =>
        Sprites.Exists(key) && Sprites.Find(key) is { } sprite && sprite.Footprint != Vector2.Zero ? () => Make(key, sprite) : null;

    static SceneObject Make(string key, Sprite sprite)
    {
        var template = new SceneObject(key);
        template.Add<DrawGroup>().Layer = MapLayers.Things;
        var (normal, flip) = (new SceneObject("normal", template), new SceneObject("flip", template));
        flip.Transform.LocalScale = new Vector3(-1, 1, 1);
        var picture = new SceneObject("picture", normal).Add<MapSprite>();
        picture.Sprite = sprite;
        template.Add<MapObjectView>().Set(picture, normal.Transform, flip.Transform);
        return template;
    }
}
