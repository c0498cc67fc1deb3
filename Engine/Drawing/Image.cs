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
    /// <summary>Added light, for what the pointer is over.</summary>
    public float Brightness { get => brightness; set => Set(ref brightness, value); }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    protected internal override void Draw(Painter painter)
    {
        var size = painter.Size;
        if (size.X <= 0 || size.Y <= 0 || (Color.A <= 0)) return;
        using var paint = painter.Paint(Color, Material, brightness);
        // The tint colours what is drawn; drawn in its own colour, it would be coloured twice.
        if (sprite == null && Material?.Filter == null) paint.Color = painter.Faded(Color.White.WithAlpha(Color.A));
        if (type == ImageType.Filled && fillAmount < 1)
        {
            if (fillAmount <= 0) return;
            if (sprite is { HasBorder: true } && fillOrigin == FillOrigin.Left)
            {
                // A bar keeps its rounded end.
                var ends = (sprite.Border.X + sprite.Border.Z) * Math.Min(1, size.Y / sprite.Size.Y);
                painter.DrawFrame(sprite, size with { X = Math.Max(Math.Min(ends, size.X), size.X * fillAmount) }, paint);
                return;
            }
            painter.Canvas.Save();
            painter.Canvas.ClipPath(FillShape(size), antialias: true);
            DrawSprite(painter, sprite, size, paint);
            painter.Canvas.Restore();
            return;
        }
        DrawSprite(painter, sprite, size, paint);
    }

    void DrawSprite(Painter painter, Sprite? shown, Vector2 size, SKPaint paint)
    {
        if (shown == null) painter.Canvas.DrawRect(0, 0, size.X, size.Y, paint);
        else if (shown.HasBorder && type is ImageType.Sliced or ImageType.Filled) painter.DrawFrame(shown, size, paint);
        else if (type == ImageType.Tiled) DrawTiles(painter, shown, size, paint);
        else painter.DrawSprite(shown, keepAspect ? Fitted(shown, size) : SKRect.Create(size.X, size.Y), paint);
    }

    static SKRect Fitted(Sprite shown, Vector2 size)
    {
        var scale = Math.Min(size.X / shown.Size.X, size.Y / shown.Size.Y);
        var fitted = shown.Size * scale;
        return SKRect.Create((size.X - fitted.X) / 2, (size.Y - fitted.Y) / 2, fitted.X, fitted.Y);
    }

    static void DrawTiles(Painter painter, Sprite tile, Vector2 size, SKPaint paint)
    {
        painter.Canvas.Save();
        painter.Canvas.ClipRect(SKRect.Create(size.X, size.Y));
        for (var y = 0f; y < size.Y; y += tile.Size.Y)
            for (var x = 0f; x < size.X; x += tile.Size.X)
                painter.DrawSprite(tile, SKRect.Create(x, y, tile.Size.X, tile.Size.Y), paint);
        painter.Canvas.Restore();
    }

    SKPath FillShape(Vector2 size)
    {
        using var path = new SKPathBuilder();
        if (fillOrigin == FillOrigin.Clockwise)
        {
            var (middle, far) = (size / 2, size.Length());
            path.MoveTo(middle.X, middle.Y);
            path.ArcTo(SKRect.Create(middle.X - far, middle.Y - far, 2 * far, 2 * far), -90, 360 * fillAmount, false);
            path.Close();
            return path.Detach();
        }
        var (w, h) = (size.X * fillAmount, size.Y * fillAmount);
        path.AddRect(fillOrigin switch
        {
            FillOrigin.Right => SKRect.Create(size.X - w, 0, w, size.Y),
            FillOrigin.Bottom => SKRect.Create(0, size.Y - h, size.X, h),
            FillOrigin.Top => SKRect.Create(size.X, h),
            _ => SKRect.Create(w, size.Y),
        });
        return path.Detach();
    }
}
