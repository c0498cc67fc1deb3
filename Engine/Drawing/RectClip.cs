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
            Engine.Touch();
        }
    }

    void IClip.Clip(Painter painter) => painter.Clip(Window(painter.Size));

    SKRect? IClip.Reach(Vector2 size) => Window(size);

    int IClip.Version => padding.GetHashCode();

    SKRect Window(Vector2 size) => new(padding.X, padding.Y, Math.Max(padding.X, size.X - padding.Z), Math.Max(padding.Y, size.Y - padding.W));

    bool IClip.LetsThrough(Vector2 local) => Rect.Contains(local, padding);
}
