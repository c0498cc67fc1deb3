namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>What a graphic draws with: the canvas, already in the graphic's own space, and what its parents ask of it.</summary>
public sealed class Painter(SKCanvas canvas)
{
    public SKCanvas Canvas { get; } = canvas;
    /// <summary>Opacity of all groups above.</summary>
    public float Opacity { get; internal set; } = 1;
    /// <summary>Pixels a unit here, for pictures that are made at the size they are shown.</summary>
    public float PixelScale { get; internal set; } = 1;
    /// <summary>The rectangle's size in its own units; zero on the map.</summary>
    public Vector2 Size { get; internal set; }

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    /// <summary>A paint with the tint, the material and the opacity of all groups above. The caller disposes it.</summary>
    public SKPaint Paint(Color color, Material? material = null, float brightness = 0)
    {
        var paint = new SKPaint { IsAntialias = true, Color = (SKColor)color.WithAlpha(color.A * Opacity) };
        if (material?.Filter is { } filter) paint.ColorFilter = filter;
        else if (color is not { R: 1, G: 1, B: 1 } || brightness != 0) paint.ColorFilter = Tint(color, brightness);
        return paint;
    }

    public SKPaint TextPaint(Color color) => new() { IsAntialias = true, Color = Faded(color) };
    public SKColor Faded(Color color) => color.WithAlpha(color.A * Opacity);

    static SKColorFilter Tint(Color c, float light) => SKColorFilter.CreateColorMatrix(
        [c.R * (1 + light), 0, 0, 0, 0, 0, c.G * (1 + light), 0, 0, 0, 0, 0, c.B * (1 + light), 0, 0, 0, 0, 0, 1, 0]);

    public void DrawSprite(Sprite sprite, SKRect place, SKPaint paint) =>
        Canvas.DrawImage(sprite.At(PixelScale * place.Width / sprite.Size.X), place, smooth, paint);

    /// <summary>Stretches only the middle of the sprite. Its edges lie pixel on pixel.</summary>
    public void DrawFrame(Sprite sprite, Vector2 size, SKPaint paint)
    {
        var image = sprite.Exactly(PixelScale);
        var (border, sx, sy) = (sprite.Border, image.Width / sprite.Size.X, image.Height / sprite.Size.Y);
        var middle = new SKRectI(
            (int)MathF.Round(border.X * sx), (int)MathF.Round(border.Y * sy),
            image.Width - (int)MathF.Round(border.Z * sx), image.Height - (int)MathF.Round(border.W * sy));
        Canvas.Save();
        Canvas.Scale(1 / PixelScale);
        Canvas.DrawImageNinePatch(image, middle, SKRect.Create(size.X * PixelScale, size.Y * PixelScale), SKFilterMode.Linear, paint);
        Canvas.Restore();
    }
}
