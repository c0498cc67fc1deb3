namespace Hollix;

using System.Numerics;
using SkiaSharp;

enum StepKind { Graphic, Clip, Unclip }

/// <summary>One thing to draw, with all that decides how it looks; or where a clip begins or ends.</summary>
struct DrawStep
{
    public StepKind Kind;
    public Component Component;
    /// <summary>The innermost clip around it.</summary>
    public IClip? Within;
    public SKMatrix Matrix;
    public Vector2 Size;
    public float Opacity, RestScale;
    public int Version;
    /// <summary>The pixels that it can touch.</summary>
    public SKRectI Reach;
    /// <summary>As <see cref="Painter.NeedsRedraw"/> says.</summary>
    public bool NeedsRedraw;

    /// <summary>Its whole rectangle lies around the part.</summary>
    public readonly bool Covers(SKRectI part)
    {
        var place = Matrix.MapRect(SKRect.Create(Size.X, Size.Y));
        place.Inflate(0.01f, 0.01f);
        return Matrix is { SkewX: 0, SkewY: 0 } && place.Contains(part);
    }

    public readonly bool IsFor(in DrawStep other) => Component == other.Component && Kind == other.Kind;

    public readonly bool LooksLike(in DrawStep other) => !NeedsRedraw && Within == other.Within && Version == other.Version && Size == other.Size && Opacity == other.Opacity
        && RestScale == other.RestScale && Matrix == other.Matrix && Reach == other.Reach;
}
