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
    const float Overhang = 0.25f;

    void IClip.Clip(Painter painter)
    {
        // Without the clip, the layers would be as large as the screen.
        painter.Clip(Around(painter.Size));
        painter.Canvas.SaveLayer();
    }

    SKRect? IClip.Reach(Vector2 size) => Around(size);

    SKRect Around(Vector2 size)
    {
        var all = SKRect.Empty;
        foreach (var graphic in Object.DrawParts.Graphics)
            all = SKRect.Union(all, graphic.DrawnArea(size) ?? new(-size.X * Overhang, -size.Y * Overhang, size.X * (1 + Overhang), size.Y * (1 + Overhang)));
        return all;
    }

    int IClip.Version
    {
        get
        {
            var version = 0;
            foreach (var graphic in Object.DrawParts.Graphics) version += graphic.Version + (graphic.Enabled ? 1 : 0);
            return version;
        }
    }

    void IClip.Unclip(Painter painter)
    {
        using var cut = new SKPaint { BlendMode = SKBlendMode.DstIn };
        painter.Canvas.SaveLayer(cut);
        painter.Opacity = 1;
        foreach (var graphic in Object.DrawParts.Graphics)
            if (graphic.Enabled) graphic.Show(painter);
        painter.Canvas.Restore();
        painter.Canvas.Restore();
    }

    bool IClip.LetsThrough(Vector2 local) => Rect.Contains(local);
}
