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
}
