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
}
