/*
 * Draws with Skia what the gacha shaders would make: Register ties each shader's name to a
 * drawing. A drawing gets the painter, the material whose values it reads afresh each time, a
 * tint, and usual, which paints the plain content. Dolly, Ghost and GirlDust wrap usual in a zoom,
 * a mask or a clip, Orb lays light over it, and Swirl paints its dust without calling it. Shader
 * and property names are plain strings and must match those of the materials.
 */
namespace NSGacha.View;

using System.Numerics;
using SkiaSharp;

/// <summary>What the shaders of the wishes make, drawn without a graphics card.</summary>
static class MemoryDrawings
{
    public static void Register()
    {
        Shader.DrawInMemory("Gacha/CardDissolve", CardDissolve.Draw);
        Shader.DrawInMemory("Gacha/Vortex", VortexDrawing.Draw);
        Shader.DrawInMemory("Gacha/Dolly", Dolly);
        Shader.DrawInMemory("Gacha/Ghost", Ghost);
        Shader.DrawInMemory("Gacha/GirlDust", GirlDust);
        Shader.DrawInMemory("Gacha/DustMotes", (painter, _, _, usual) => usual(painter));
        Shader.DrawInMemory("Gacha/Orb", Orb);
        Shader.DrawInMemory("Gacha/Swirl", Swirl);
    }

    static SKPoint Point(Vector2 at) => new(at.X, at.Y);

    static void Dolly(Painter painter, Material material, Color tint, Action<Painter> usual)
    {
        var center = material.GetVector("_Center");
        // The material counts y from the bottom and the painter from the top, so a center at 0.25
        // becomes 0.75 of the height. An _Amount of 1 enlarges by 9 percent.
        painter.Zoom(1 + 0.09f * material.GetFloat("_Amount"), new Vector2(center.X, 1 - center.Y) * painter.Size, usual);
    }

    /// <summary>A memory has no edge.</summary>
    static void Ghost(Painter painter, Material material, Color tint, Action<Painter> usual)
    {
        var (canvas, size) = (painter.Canvas, painter.Size);
        using var tinted = painter.Paint(tint.WithAlpha(1));
        tinted.Color = SKColors.White;
        canvas.Save();
        // The content gets a layer of its own, because the DstIn mask below fades whatever is
        // already on the canvas: without the layer it would eat into the picture behind as well.
        canvas.SaveLayer(SKRect.Create(size.X, size.Y), tinted);
        usual(painter);
        canvas = painter.Canvas;
        using var edge = new SKPaint { BlendMode = SKBlendMode.DstIn };
        // A circle in a unit square, stretched by the matrix to an ellipse that fits the picture:
        // whole up to 55 percent of the way out, gone at the rim.
        edge.Shader = SKShader.CreateRadialGradient(
            new SKPoint(0.5f, 0.5f), 0.5f, [SKColors.White, SKColors.White, SKColors.Transparent], [0, 0.55f, 1], SKShaderTileMode.Clamp, SKMatrix.CreateScale(size.X, size.Y));
        canvas.DrawRect(0, 0, size.X, size.Y, edge);
        edge.Shader.Dispose();
        // Two restores: one closes the layer and applies its paint, the other answers the Save
        // before it.
        canvas.Restore();
        canvas.Restore();
    }

    /// <summary>She vanishes from below, behind a ragged line.</summary>
    static void GirlDust(Painter painter, Material material, Color tint, Action<Painter> usual)
    {
        var (ragged, bounds) = (material.GetFloat("_Ragged"), material.GetVector("_Bounds"));
        var whole = ragged + 1 + material.GetFloat("_Scatter") + material.GetFloat("_Spread") + material.GetFloat("_Linger");
        var line = material.GetFloat("_Progress") * whole;
        // The line runs on beyond her top to leave time for the dust. If _Ragged is 0.1 and the
        // other three add up to 0.4, whole is 1.5 and she is gone from progress 0.73 on.
        if (line >= 1 + ragged) return;
        var (upper, unit) = (painter.OnCanvas(Vector2.Zero), painter.OnCanvas(Vector2.One));
        // Canvas units for one unit of the painter; the lower limit keeps Own from dividing by
        // zero.
        var scale = Math.Max(0.001f, upper.Y - unit.Y);
        // Turns a part of her height into the painter's y. _Bounds holds her middle in Y and half
        // her height in W, so 0 is her lower edge and 1 her upper one.
        float Own(float part) => (upper.Y - (bounds.Y - bounds.W + part * 2 * bounds.W)) / scale;
        const float tooth = 12;
        using var shape = new SKPathBuilder();
        var (left, right) = (-painter.Size.X, 2 * painter.Size.X);
        shape.MoveTo(left, -painter.Size.Y);
        // The noise depends on x alone, so the teeth keep their shape while the line climbs. The
        // path encloses what lies above the line, and is three widths wide so that parts of her
        // outside the picture's sides aren't cut off.
        for (var x = left; x <= right; x += tooth) shape.LineTo(x, Own(line - Noise.At(x * 0.017f, 5) * ragged));
        shape.LineTo(right, -painter.Size.Y);
        shape.Close();
        using var path = shape.Detach();
        painter.Canvas.Save();
        painter.Canvas.ClipPath(path, antialias: true);
        usual(painter);
        painter.Canvas.Restore();
    }

    static void Orb(Painter painter, Material material, Color tint, Action<Painter> usual)
    {
        usual(painter);
        var (energy, clock, size) = (material.GetFloat("_Energy"), material.GetFloat("_Clock"), painter.Size.X);
        // The light goes round once in about 2.9 seconds.
        var (sin, cos) = MathF.SinCos(clock * 2.2f);
        using var light = painter.TextPaint(Color.White);
        light.Shader = SKShader.CreateRadialGradient(
            new SKPoint(size * (0.5f + 0.16f * cos), size * (0.5f + 0.16f * sin)), size * (0.28f + 0.3f * energy),
            [Color.White.WithAlpha(0.25f + 0.7f * energy), Color.White.WithAlpha(0)], SKShaderTileMode.Clamp);
        painter.Canvas.Save();
        using var round = new SKPathBuilder();
        round.AddCircle(size / 2, size / 2, size * 0.44f);
        using var glass = round.Detach();
        // At full energy the light reaches 0.58 of the width from its own middle, further than the
        // glass, so it is clipped to the glass.
        painter.Canvas.ClipPath(glass, antialias: true);
        painter.Canvas.DrawRect(0, 0, size, size, light);
        painter.Canvas.Restore();
        light.Shader.Dispose();
    }

    /// <summary>Two arms of dust around the orb.</summary>
    static void Swirl(Painter painter, Material material, Color tint, Action<Painter> usual)
    {
        const int grains = 34;
        var (clock, color, half) = (material.GetFloat("_Clock"), material.GetColor("_Color"), painter.Size / 2);
        using var paint = painter.TextPaint(color);
        for (var i = 0; i < 2 * grains; i++)
        {
            // Each grain keeps its place in the arm.
            var (part, off, size) = ((i / 2 + 0.5f) / grains, Noise.At(i * 7.3f, 0.5f) - 0.5f, Noise.At(i * 5.1f, 9.5f));
            // Grains come in pairs with the same part, and the odd one is turned by half a circle:
            // that makes the second arm.
            var (sin, cos) = MathF.SinCos(clock * 0.5f + part * 3.4f + i % 2 * MathF.PI + off);
            // The sine is close to 0 at both ends of an arm, so the arms fade out instead of
            // breaking off.
            paint.Color = painter.Faded(color.WithAlpha(color.A * MathF.Sin(part * MathF.PI) * (0.4f + 0.6f * size)));
            painter.Canvas.DrawCircle(Point(half + new Vector2(cos, sin) * half * (0.6f + 0.3f * part + 0.3f * off)), half.X * (0.004f + 0.014f * size * size), paint);
        }
    }
}
