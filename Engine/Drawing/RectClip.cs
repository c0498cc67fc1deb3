namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>Lets only what lies inside its rectangle be seen; each side can be moved in or out.</summary>
public sealed class RectClip : Component, IClip
{
    [Authored] Vector4 padding;

    /// <summary>Moves the sides inwards: left, top, right, bottom.</summary>
    public Vector4 Padding
    {
        get => padding;
        set
        {
            padding = value;
            Engine.Invalidate();
        }
    }

    void IClip.Clip(Painter painter) => painter.Clip(new SKRect(padding.X, padding.Y, painter.Size.X - padding.Z, painter.Size.Y - padding.W));

    bool IClip.LetsThrough(Vector2 local) => Rect.Contains(local, padding);
}
