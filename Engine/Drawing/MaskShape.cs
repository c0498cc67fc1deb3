namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// Lets what hangs below its object be seen only where the graphics on the object would draw, as far as they are opaque.
/// </summary>
public sealed class MaskShape : Component, IClip
{
    /// <summary>The shape itself is seen, too.</summary>
    public bool ShowGraphic;

    /// <summary>How far a shape may reach beyond its rectangle, as a part of its size.</summary>
    const float Reach = 0.5f;

    void IClip.Clip(Painter painter)
    {
        var (x, y) = (painter.Size.X * Reach, painter.Size.Y * Reach);
        painter.Canvas.SaveLayer(new SKRect(-x, -y, painter.Size.X + x, painter.Size.Y + y), null);
    }

    void IClip.Unclip(Painter painter)
    {
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstIn };
        painter.Canvas.SaveLayer(cut);
        painter.Opacity = 1;
        foreach (var component in Object.Components)
            if (component is Graphic { Enabled: true } graphic) graphic.Show(painter);
        painter.Canvas.Restore();
        painter.Canvas.Restore();
    }

    bool IClip.LetsThrough(Vector2 local) => Rect.Contains(local);
}
