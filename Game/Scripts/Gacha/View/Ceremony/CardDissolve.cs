namespace NSGacha.View;

using System.Numerics;
using SkiaSharp;

/// <summary>The shader of the same name, drawn in memory: the picture ends at a ragged line with light on it.</summary>
static class CardDissolve
{
    const float Overshoot = 0.19f, Ragged = 7, Tooth = 14, LitBand = 26;

    public static void Draw(Painter painter, Material material, Color tint, Action<Painter> usual)
    {
        if (material.GetFloat("_Progress") <= 0) return;
        var (top, bottom) = (material.GetFloat("_TopY"), material.GetFloat("_BottomY"));
        var (upper, unit) = (painter.OnCanvas(Vector2.Zero), painter.OnCanvas(Vector2.UnitY));
        var line = top - (material.GetFloat("_Progress") * (1 + 2 * Overshoot) - Overshoot) * (top - bottom);
        var end = (upper.Y - line) / Math.Max(0.001f, upper.Y - unit.Y);
        if (end <= -Ragged) return;
        using var shape = Shape(painter, end, line);
        painter.Canvas.Save();
        painter.Canvas.ClipPath(shape, antialias: true);
        // The light, too, lies on the picture and not on what is behind it.
        painter.Canvas.ClipRect(SKRect.Create(painter.Size.X, painter.Size.Y));
        usual(painter);
        if (end < painter.Size.Y + LitBand)
        {
            var color = material.GetColor("_EdgeColor");
            using var paint = painter.TextPaint(Color.White);
            paint.BlendMode = SKBlendMode.SrcATop;
            paint.Shader = SKShader.CreateLinearGradient(
                new SKPoint(0, end - LitBand), new SKPoint(0, end + Ragged), [color.WithAlpha(0), color, Color.White], [0, 0.7f, 1], SKShaderTileMode.Clamp);
            painter.Canvas.DrawRect(0, end - LitBand, painter.Size.X, LitBand + Ragged, paint);
            paint.Shader.Dispose();
        }
        painter.Canvas.Restore();
    }

    /// <summary>All above the line, whose teeth stay where they are while it moves, and are the same for all that lies there.</summary>
    static SKPath Shape(Painter painter, float end, float line)
    {
        var width = painter.Size.X;
        using var path = new SKPathBuilder();
        path.MoveTo(-Tooth, -1000);
        for (var x = -Tooth; x <= width + Tooth; x += Tooth) path.LineTo(x, end + (Noise.At(painter.OnCanvas(new Vector2(x, 0)).X * 0.11f, line * 0.02f) * 2 - 1) * Ragged);
        path.LineTo(width + Tooth, -1000);
        path.Close();
        return path.Detach();
    }
}
