namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A picture on the map. Upright, its anchor is at the object's place; one with a footprint stands on the tile there, whose middle
/// the place is. Parents may mirror it, but not tilt it. Not upright, it lies in the object's own plane, middle on place.
/// </summary>
public sealed class MapSprite : Graphic
{
    /// <summary>From a tile's middle down to its lower corner.</summary>
    static readonly float toCorner = MathF.Sqrt(2) / 4;

    [Authored] Sprite? sprite;
    [Authored] bool upright = true;
    [Authored] float brightness;

    public Sprite? Sprite { get => sprite; set => Set(ref sprite, value); }
    public bool Upright { get => upright; set => Set(ref upright, value); }
    public float Brightness { get => brightness; set => Set(ref brightness, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>The upper left corner in the drawing space, y down.</summary>
    Vector2 Corner => upright
        ? -sprite!.Anchor * MapPlane.DrawingScale + (sprite.Footprint != Vector2.Zero ? new Vector2(0, toCorner) : Vector2.Zero)
        : -sprite!.Size / 2 * MapPlane.DrawingScale;

    /// <summary>The middle of the picture in this object's own space.</summary>
    public Vector2 Middle => sprite == null ? Vector2.Zero : (Corner + sprite.Size / 2 * MapPlane.DrawingScale) * new Vector2(1, -1);

    /// <summary>Where a slot of the picture is, in this object's own space.</summary>
    public Vector3? PlaceOf(string slot)
    {
        if (sprite == null || !sprite.TryGetSlot(slot, out var place)) return null;
        var at = Corner + (sprite.Anchor + place.Middle with { Y = -place.Middle.Y }) * MapPlane.DrawingScale;
        return new Vector3(at.X, -at.Y, 0);
    }

    /// <summary>What the picture covers in the drawing space, y down.</summary>
    internal SKRect Place => SKRect.Create(Corner.X, Corner.Y, sprite!.Size.X * MapPlane.DrawingScale, sprite.Size.Y * MapPlane.DrawingScale);

    protected internal override SKRect? DrawnArea(Vector2 size)
    {
        if (sprite == null) return SKRect.Empty;
        return upright ? MapPlane.AreaOfStanding(Place, Transform.LocalToRoot) : Place;
    }

    protected internal override void Draw(Painter painter)
    {
        if (sprite == null || Color.A <= 0) return;
        if (upright) painter.StandUpright(Transform.LocalToRoot.GetDeterminant());
        painter.DrawSprite(sprite, Place, Color, Material, brightness);
    }

    /// <summary>Only the picture itself can be touched; between the legs of a table lies the floor.</summary>
    public override bool Hit(Vector2 local)
    {
        if (sprite == null) return false;
        if (upright && Transform.LocalToRoot is var m && m.M12 != 0)
        {
            // The object lies in another plane than its picture.
            var seen = Vector3.Transform(new Vector3(local, 0), m) - m.Translation;
            var volume = m.GetDeterminant();
            local = new Vector2(MathF.CopySign(1, volume) * seen.X, seen.Y) / MathF.Cbrt(MathF.Abs(volume));
        }
        return sprite.Art.IsPaintedAt((new Vector2(local.X, -local.Y) - Corner) / MapPlane.DrawingScale);
    }
}
