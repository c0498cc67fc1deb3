namespace Hollix;

using System.Numerics;
using SkiaSharp;

public enum ImageType { Simple, Sliced, Tiled, Filled }
public enum FillOrigin { Left, Right, Bottom, Top, Clockwise }

/// <summary>Shows a sprite in its rectangle; without one, a plain colour.</summary>
public class Image : Graphic
{
    [Authored] Sprite? sprite;
    [Authored] ImageType type = ImageType.Sliced;
    [Authored] FillOrigin fillOrigin;
    [Authored] float fillAmount = 1;
    [Authored] bool keepAspect = true;
    [Authored] float brightness;

    public Sprite? Sprite { get => sprite; set => Set(ref sprite, value); }
    /// <summary>A sprite without fixed edges is drawn simply whatever this says.</summary>
    public ImageType Type { get => type; set => Set(ref type, value); }
    public FillOrigin FillOrigin { get => fillOrigin; set => Set(ref fillOrigin, value); }
    /// <summary>0 to 1, for the type Filled.</summary>
    public float FillAmount { get => fillAmount; set => Set(ref fillAmount, float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1)); }
    /// <summary>A picture is never squeezed: it is fitted into the rectangle.</summary>
    public bool KeepAspect { get => keepAspect; set => Set(ref keepAspect, value); }
    /// <summary>The step of a film before this one: it stays until this one is painted.</summary>
    internal Sprite? StepBefore { get; set; }
    /// <summary>Added light, for what the pointer is over.</summary>
    public float Brightness { get => brightness; set => Set(ref brightness, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    /// <summary>Makes the pixels that a canvas will show, so that showing them costs nothing. From any thread.</summary>
    public void Prepare()
    {
        if (sprite is not { HasBorder: false } shown) return;
        var place = Fitted(shown, Rect.Size);
        shown.Prepare(new Vector2(place.Width, place.Height));
    }

    /// <summary>Frames are never late; other pictures may still be on their way.</summary>
    internal override bool IsOpaque => base.IsOpaque && sprite is null or { HasBorder: true } or { Art.Largest: not null };

    protected internal override SKRect? DrawnArea(Vector2 size) => SKRect.Create(size.X, size.Y);

    protected internal override void Draw(Painter painter)
    {
        var size = painter.Size;
        if (size.X <= 0 || size.Y <= 0 || ShownColor.A <= 0) return;
        if (Material is { Shader: not null } material)
            painter.DrawShaded(material, ShownColor, size, usual => DrawShape(usual, size, Color.White, null));
        else DrawShape(painter, size, ShownColor, Material);
    }

    void DrawShape(Painter painter, Vector2 size, Color color, Material? material)
    {
        if (type != ImageType.Filled || fillAmount >= 1)
        {
            DrawAll(painter, size, color, material);
            return;
        }
        if (fillAmount <= 0) return;
        if (sprite is { HasBorder: true } && fillOrigin == FillOrigin.Left)
        {
            // A bar keeps its rounded end.
            var ends = (sprite.Border.X + sprite.Border.Z) * Math.Min(1, size.Y / sprite.Size.Y);
            painter.DrawFrame(sprite, size with { X = Math.Max(Math.Min(ends, size.X), size.X * fillAmount) }, color, material, brightness);
            return;
        }
        painter.Canvas.Save();
        if (fillOrigin == FillOrigin.Clockwise) painter.Canvas.ClipPath(FilledSector(size), antialias: true);
        else painter.Clip(FilledPart(size));
        DrawAll(painter, size, color, material);
        painter.Canvas.Restore();
    }

    void DrawAll(Painter painter, Vector2 size, Color color, Material? material)
    {
        if (sprite == null) painter.DrawPlain(size, color, material, brightness);
        else if (sprite.HasBorder && type is ImageType.Sliced or ImageType.Filled) painter.DrawFrame(sprite, size, color, material, brightness);
        else if (type == ImageType.Tiled) painter.DrawTiles(sprite, size, color, material, brightness);
        else
        {
            painter.StepBefore = StepBefore?.Art;
            painter.DrawSprite(sprite, keepAspect ? Fitted(sprite, size) : SKRect.Create(size.X, size.Y), color, material, brightness);
            painter.StepBefore = null;
        }
    }

    static SKRect Fitted(Sprite shown, Vector2 size)
    {
        var scale = Math.Min(size.X / shown.Size.X, size.Y / shown.Size.Y);
        var fitted = shown.Size * scale;
        return SKRect.Create((size.X - fitted.X) / 2, (size.Y - fitted.Y) / 2, fitted.X, fitted.Y);
    }

    SKRect FilledPart(Vector2 size)
    {
        var (w, h) = (size.X * fillAmount, size.Y * fillAmount);
        return fillOrigin switch
        {
            FillOrigin.Right => SKRect.Create(size.X - w, 0, w, size.Y),
            FillOrigin.Bottom => SKRect.Create(0, size.Y - h, size.X, h),
            FillOrigin.Top => SKRect.Create(size.X, h),
            _ => SKRect.Create(w, size.Y),
        };
    }

    /// <summary>From the top, clockwise.</summary>
    SKPath FilledSector(Vector2 size)
    {
        using var path = new SKPathBuilder();
        var (middle, far) = (size / 2, size.Length());
        path.MoveTo(middle.X, middle.Y);
        path.ArcTo(SKRect.Create(middle.X - far, middle.Y - far, 2 * far, 2 * far), -90, 360 * fillAmount, false);
        path.Close();
        return path.Detach();
    }

    // ---- for mesh effects

    public override Texture? MainTexture => sprite?.Texture;

    protected internal override void FillMesh(List<UiVertex> triangles)
    {
        if (sprite == null) return;
        var (min, max) = (Rect.Min, Rect.Max);
        if (sprite.HasBorder && type == ImageType.Sliced)
        {
            var (border, size) = (sprite.Border, sprite.Size);
            var shrink = new Vector2(Math.Min(1, Rect.Size.X / (border.X + border.Z)), Math.Min(1, Rect.Size.Y / (border.Y + border.W)));
            MeshShapes.AddGrid(triangles, ShownColor,
                [min.X, min.X + border.X * shrink.X, max.X - border.Z * shrink.X, max.X], [0, border.X / size.X, 1 - border.Z / size.X, 1],
                [min.Y, min.Y + border.W * shrink.Y, max.Y - border.Y * shrink.Y, max.Y], [0, border.W / size.Y, 1 - border.Y / size.Y, 1]);
            return;
        }
        if (keepAspect)
        {
            var place = Fitted(sprite, Rect.Size);
            (min, max) = (min + new Vector2(place.Left, Rect.Size.Y - place.Bottom), min + new Vector2(place.Right, Rect.Size.Y - place.Top));
        }
        MeshShapes.AddGrid(triangles, ShownColor, [min.X, max.X], [0, 1], [min.Y, max.Y], [0, 1]);
    }
}
