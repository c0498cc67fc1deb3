/*
 * Paints the vortex from the values that its material holds at the moment. Draw finds the middle
 * and the reach, has the veil and the rays painted on a small shared surface, stretches that over
 * the screen, and then puts rings and star on the painter's own canvas, where they stay sharp. The
 * order matters: the veil replaces what the small surface held from the last frame, so it must
 * come before the rays. The content behind usual isn't drawn.
 */
namespace NSGacha.View;

using System.Numerics;
using SkiaSharp;

/// <summary>The vortex without a graphics card: one veil of light and dark over the screen, rays, rings and a star.</summary>
static class VortexDrawing
{
    /// <summary>
    /// With a ray count of 9 in _Rays, the first set has 45 rays and the second 22.
    /// </summary>
    const int RaysPerRay = 5, Rings = 4;
    /// <summary>Light is soft: with half as many pixels each way it is four times as quick.</summary>
    const float Sharpness = 0.5f;

    /// <summary>
    /// Kept between frames, as a new surface for each would be costly, and shared by all that Draw
    /// paints: its content counts only from the veil to the snapshot.
    /// </summary>
    static SKSurface? soft;
    static SKSizeI softSize;

    public static void Draw(Painter painter, Material material, Color tint, Action<Painter> usual)
    {
        var (size, center, jitter) = (painter.Size, material.GetVector("_Center"), material.GetVector("_CenterJitter"));
        // The material's y grows upwards and the painter's downwards, hence the 1 - y, and the
        // jitter changes its sign, too.
        var middle = new Vector2((center.X + jitter.X) * size.X, (1 - center.Y - jitter.Y) * size.Y);
        // The distance to the farthest corner, so that a circle of this radius covers the screen
        // wherever the middle lies. In 100 by 200 with the middle at 50, 100 it is about 112.
        var reach = Vector2.Max(middle, size - middle).Length();
        var (strength, pinch, ray, glow) = (material.GetFloat("_Strength"), material.GetFloat("_Pinch"), material.GetColor("_RayColor"), material.GetColor("_GlowColor"));
        var (windup, rays) = (material.GetVector("_Windup"), material.GetVector("_Rays"));
        // Vortex.Rest leads here. The first moment of a rush has no strength yet, but its charge
        // in _Windup keeps it from being skipped.
        if (windup == Vector4.Zero && strength <= 0) return;
        var canvas = Soften(painter);
        DrawVeil(canvas, size, middle, reach, strength, pinch, windup, ray, glow);
        DrawRays(canvas, middle, reach, strength, rays, ray, glow);
        using (var light = soft!.Snapshot())
        using (var paint = painter.TextPaint(Color.White))
            painter.Canvas.DrawImage(light, SKRect.Create(size.X, size.Y), new SKSamplingOptions(SKFilterMode.Linear), paint);
        DrawRings(painter, middle, reach, material.GetVector("_Ripple"), glow);
        // The launch kick alone gives 0.16, so the star waits until the rush itself adds to it, at
        // about 0.23 of its time.
        if (strength > 0.17f) DrawStar(painter, middle, reach * (0.04f + 0.3f * strength + 0.5f * pinch));
    }

    /// <summary>A canvas with the painter's units and fewer pixels.</summary>
    static SKCanvas Soften(Painter painter)
    {
        var scale = painter.PixelScale * Sharpness;
        var pixels = new SKSizeI((int)MathF.Ceiling(painter.Size.X * scale), (int)MathF.Ceiling(painter.Size.Y * scale));
        if (soft == null || softSize != pixels)
        {
            soft?.Dispose();
            (soft, softSize) = (SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul)), pixels);
        }
        // The surface keeps its matrix from the last frame, and scaling again on top of it would
        // add up.
        soft.Canvas.ResetMatrix();
        // Taken from the rounded pixel counts and not from scale, so that the painter's size fills
        // the surface to its last pixel.
        soft.Canvas.Scale(pixels.Width / painter.Size.X, pixels.Height / painter.Size.Y);
        return soft.Canvas;
    }

    static Color Mix(Color from, Color to, float part) => Color.Lerp(from, to, part);

    static void DrawVeil(SKCanvas canvas, Vector2 size, Vector2 middle, float reach, float strength, float pinch, Vector4 windup, Color ray, Color glow)
    {
        // The root lets the cover come early: a strength of 0.25 already counts as 0.5.
        var (vignette, charge, full) = (windup.X, windup.Y, MathF.Sqrt(strength));
        var dark = Mix(Color.Black, ray, 0.16f);
        // While light gathers the room is still seen; the rush covers it.
        Color At(Color gathering, float alpha, Color rushing) => Mix(gathering, rushing, full).WithAlpha(alpha + (1 - alpha) * Math.Min(1, full * 1.15f));
        // The pinch widens the bright middle. The limits 0.3 and 0.6 below keep the stops in
        // rising order before 0.7: at pinch 1 they are 0.25 and 0.6, not 0.8.
        var wide = 1 + pinch * 1.5f;
        // Src replaces pixels, transparency included, and so wipes the last frame; blending over
        // it would pile up light from frame to frame.
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        paint.Shader = SKShader.CreateRadialGradient(
            new SKPoint(middle.X, middle.Y), reach,
            [
                At(Mix(glow, Color.White, 0.6f), charge * 3, Color.White), At(glow, charge * 2.2f, Mix(glow, Color.White, 0.6f)), At(ray, charge * 0.5f, Mix(ray, dark, 0.3f)),
                At(dark, vignette * 0.75f, Mix(dark, ray, 0.3f)), At(dark, vignette * 1.25f, dark),
            ],
            [0, Math.Min(0.3f, 0.1f * wide), Math.Min(0.6f, 0.32f * wide), 0.7f, 1], SKShaderTileMode.Clamp);
        canvas.DrawRect(0, 0, size.X, size.Y, paint);
        paint.Shader.Dispose();
    }

    static void DrawRays(SKCanvas canvas, Vector2 middle, float reach, float strength, Vector4 rays, Color ray, Color glow)
    {
        if (rays.X <= 0.01f) return;
        var inner = reach * (0.1f + 0.06f * strength);
        Draw(0, Mix(ray, Color.White, 0.35f), 0.75f);
        Draw(1, Mix(glow, new Color(1, 0.9f, 0.7f), 0.5f), 0.6f);

        void Draw(int set, Color color, float share)
        {
            using var path = new SKPathBuilder();
            var count = (int)rays.Y * RaysPerRay / (set + 1);
            for (var i = 0; i < count; i++)
            {
                // Each has a width and a distance of its own, and keeps them.
                var (wide, far) = (Noise.At(i * 3.7f + set * 31, 0.5f), Noise.At(i * 5.3f, 9.5f + set));
                // The noise depends on the ray's number and set, so nothing flickers. The second
                // set turns the other way at 0.7 of the speed.
                var angle = (i + wide) * MathF.Tau / count + rays.Z * 0.06f * (set == 0 ? 1 : -0.7f);
                // Half the angle of a ray: a higher sharpness in W makes it thinner, and the
                // second set is thinner for its place.
                var half = MathF.Tau / count * (0.1f + 0.28f * wide) / (1 + rays.W * 0.1f + set);
                var from = Toward(angle, inner * (0.7f + far));
                // A little beyond the farthest corner, so that the blunt ends of the rays stay out
                // of sight.
                var (left, right) = (Toward(angle - half, reach * 1.05f), Toward(angle + half, reach * 1.05f));
                path.MoveTo(from.X, from.Y);
                path.LineTo(left.X, left.Y);
                path.LineTo(right.X, right.Y);
                path.Close();
            }
            using var shape = path.Detach();
            using var paint = new SKPaint { IsAntialias = true };
            // The build-up's full 0.22 gives 0.42 before share; from about 0.53 on the light is at
            // its limit.
            var alpha = Math.Min(1, rays.X * 1.9f) * share;
            paint.Shader = SKShader.CreateRadialGradient(
                new SKPoint(middle.X, middle.Y), reach, [color.WithAlpha(0), color.WithAlpha(alpha), color.WithAlpha(alpha * 0.55f)], [0.08f, 0.3f, 1], SKShaderTileMode.Clamp);
            // One path for the whole set: where rays overlap, their light isn't added twice.
            canvas.DrawPath(shape, paint);
            paint.Shader.Dispose();
        }

        Vector2 Toward(float angle, float distance) => middle + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * distance;
    }

    /// <summary>They run outwards with every beat.</summary>
    static void DrawRings(Painter painter, Vector2 middle, float reach, Vector4 ripple, Color glow)
    {
        if (ripple.X <= 0.001f) return;
        using var paint = painter.TextPaint(glow);
        paint.Style = SKPaintStyle.Stroke;
        // When the phase falls from 1 back to 0, each ring stands where the next one was. The
        // outermost has faded to nothing by then, so the jump can't be seen.
        var phase = ripple.Z / MathF.Tau % 1;
        for (var i = 0; i < Rings; i++)
        {
            var part = (i + phase) / Rings;
            paint.StrokeWidth = 3 + 9 * (1 - part);
            paint.Color = painter.Faded(glow.WithAlpha(Math.Min(1, ripple.X * 26) * (1 - part)));
            painter.Canvas.DrawCircle(middle.X, middle.Y, reach * (0.16f + 0.5f * part), paint);
        }
    }

    static void DrawStar(Painter painter, Vector2 middle, float size)
    {
        using var path = new SKPathBuilder();
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            // Long and short corners take turns, which gives a star with four thin points.
            var corner = middle + new Vector2(cos, sin) * (i % 2 == 0 ? size : size * 0.13f);
            if (i == 0) path.MoveTo(corner.X, corner.Y);
            else path.LineTo(corner.X, corner.Y);
        }
        path.Close();
        using var shape = path.Detach();
        using var paint = painter.TextPaint(Color.White);
        painter.Canvas.DrawPath(shape, paint);
    }
}
