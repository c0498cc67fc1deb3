namespace NSMap.View;

/// <summary>
/// Steam, fire, a cat that breathes: a drawing lives by the animations that are named after it. One of its own name moves the whole
/// drawing, "fireplace-fire" lays a part over "fireplace".
/// </summary>
sealed class SmallLife : Component
{
    /// <summary>All of it moves in the same frame: one new picture, however much lives.</summary>
    const float Beat = 0.15f;

    static readonly Dictionary<string, string[]> known = [];

    MapSprite picture = null!;
    MapSprite[] parts = [];

    public static void On(MapSprite picture)
    {
        if (picture.Sprite == null) return;
        var drawing = Sprites.DrawingOf(picture.Sprite.Name);
        if (!known.TryGetValue(drawing, out var animations))
            known[drawing] = animations = [.. Animations.Names.Where(name => name == drawing || name.StartsWith($"{drawing}-", StringComparison.Ordinal)).Order(StringComparer.Ordinal)];
        foreach (var name in animations)
        {
            var target = picture.Object;
            if (name != drawing)
            {
                target = new SceneObject(name, picture.Object);
                target.Add<MapSprite>().CatchesPointer = false;
            }
            var animator = target.Add<Animator>();
            (animator.Beat, animator.Clips) = (Beat, Animations.Find(name));
        }
        if (animations.Any(name => name != drawing)) picture.Object.Add<SmallLife>();
    }

    protected override void WhenCreated()
    {
        picture = Require<MapSprite>();
        parts = [.. Object.Children.Select(child => child.Get<MapSprite>()).OfType<MapSprite>()];
    }

    /// <summary>In the hand or where it doesn't fit, a piece has one colour; pointed at, it shines as a whole.</summary>
    protected override void EachFrame()
    {
        foreach (var part in parts)
        {
            if (part.Object.ActiveSelf != (picture.Color == Color.White)) part.Object.SetActive(!part.Object.ActiveSelf);
            part.Brightness = picture.Brightness;
        }
    }
}
