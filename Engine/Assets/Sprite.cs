namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A picture by name. Its pixels are made once for each size it is shown at, so it is sharp on every screen.</summary>
public sealed class Sprite(string name, Drawing drawing)
{
    readonly Dictionary<int, SKImage> made = [];

    public string Name { get; } = name;
    public Drawing Drawing { get; } = drawing;
    public Vector2 Size => Drawing.Size;
    public Vector4 Border => Drawing.Border;
    public bool HasBorder => Drawing.Border != Vector4.Zero;

    /// <summary>Pixels for a scale of so many pixels a unit, rounded up in steps; draw it at <see cref="Size"/> units.</summary>
    public SKImage At(float scale)
    {
        var step = Math.Clamp((int)MathF.Ceiling(MathF.Log2(Math.Max(scale, 0.05f)) * 4 - 0.01f), -12, 12);
        lock (made)
        {
            if (made.TryGetValue(step, out var image)) return image;
            return made[step] = Make(MathF.Pow(2, step / 4f));
        }
    }

    /// <summary>Exactly so many pixels a unit: for frames, whose edges must not blur.</summary>
    public SKImage Exactly(float scale)
    {
        var key = 1000 + (int)MathF.Round(scale * 1000);
        lock (made)
        {
            if (made.TryGetValue(key, out var image)) return image;
            return made[key] = Make(scale);
        }
    }

    SKImage Make(float scale)
    {
        var width = Math.Clamp((int)MathF.Ceiling(Size.X * scale), 1, 4096);
        var height = Math.Clamp((int)MathF.Ceiling(Size.Y * scale), 1, 4096);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.Scale(width / Size.X, height / Size.Y);
        surface.Canvas.DrawPicture(Drawing.Picture);
        return surface.Snapshot();
    }

    public override string ToString() => Name;
}
