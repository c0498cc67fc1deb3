namespace Hollix;

using SkiaSharp;

/// <summary>Makes pictures of pixels, in the one form that every screen takes without converting it.</summary>
static class Pixels
{
    public static SKImageInfo Info(int width, int height) =>
        new(Math.Max(1, width), Math.Max(1, height), SKImageInfo.PlatformColorType, SKAlphaType.Premul);

    /// <summary>Where both are; an empty one is nowhere.</summary>
    public static SKRectI Around(SKRectI one, SKRectI other) => one.IsEmpty ? other : other.IsEmpty ? one : SKRectI.Union(one, other);

    public static SKImage Paint(int width, int height, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(Info(width, height));
        surface.Canvas.Clear(SKColors.Transparent);
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>On all cores but one, which draws frames meanwhile: alone, one needs half a second for a page's ground on a 4K screen.</summary>
    public static SKImage PaintInStrips(int width, int height, Action<SKCanvas> paint)
    {
        const int Strips = 16;
        var info = Info(width, height);
        using var data = SKData.Create(info.BytesSize64);
        Parallel.For(0, Strips, new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount - 1) }, strip =>
        {
            var (top, bottom) = (info.Height * strip / Strips, info.Height * (strip + 1) / Strips);
            using var surface = SKSurface.Create(info.WithSize(info.Width, bottom - top), data.Data + top * info.RowBytes, info.RowBytes);
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(0, -top);
            paint(surface.Canvas);
        });
        return SKImage.FromPixels(info, data, info.RowBytes);
    }
}
