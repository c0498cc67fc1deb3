namespace Hollix;

using System.Collections;
using System.Numerics;
using SkiaSharp;

/// <summary>
/// A graphics card needs a program for each way of drawing, and a frame waits while its driver makes one. So whatever screens are drawn
/// with is drawn once before, small and unseen. A way that is missing here only comes a little late, once.
/// </summary>
public static class Rehearsal
{
    const float Light = 0.1f;
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);
    static readonly SKRect place = SKRect.Create(8, 8, 32, 32);
    static readonly SKMatrix atRest = SKMatrix.Identity, moving = SKMatrix.CreateScale(0.9f, 0.9f), leaning = SKMatrix.CreateSkew(0.1f, 0);

    /// <summary>One thing in each frame; nothing where no card draws.</summary>
    public static IEnumerator Play()
    {
        if (!Renderer.HasCard) yield break;
        using var stage = new OffscreenTarget("Rehearsal", 64, 64);
        using var picture = Pixels.Paint(32, 32, canvas => canvas.Clear(SKColors.White));
        foreach (var draw in Pictures(picture).Concat(Shapes(picture)).Concat(Shaders()))
        {
            stage.Draw(draw);
            yield return null;
        }
    }

    static Action<Painter> Painted(SKMatrix matrix, Action<SKCanvas, SKPaint> draw, float opacity = 1, float light = 0) => painter =>
    {
        painter.Matrix = matrix;
        using var paint = painter.Paint(Color.White.WithAlpha(opacity), brightness: light);
        draw(painter.Canvas, paint);
    };

    /// <summary>Sprites, frames and plain colours, also while they fade or are lit.</summary>
    static IEnumerable<Action<Painter>> Pictures(SKImage picture)
    {
        var middle = new SKRectI(8, 8, 24, 24);
        foreach (var matrix in (SKMatrix[])[atRest, moving, leaning])
            foreach (var (opacity, light) in ((float, float)[])[(1, 0), (0.5f, 0), (1, Light), (0.5f, Light)])
            {
                yield return Painted(matrix, (canvas, paint) => canvas.DrawImage(picture, place, smooth, paint), opacity, light);
                yield return Painted(matrix, (canvas, paint) => canvas.DrawImageNinePatch(picture, middle, place, SKFilterMode.Linear, paint), opacity, light);
                yield return Painted(matrix, (canvas, paint) => canvas.DrawRect(place, paint), opacity, light);
            }
    }

    /// <summary>People, patterns, floors, bubbles, sparks, the dark around a light, and masks.</summary>
    static IEnumerable<Action<Painter>> Shapes(SKImage picture)
    {
        void DrawPieces(SKCanvas canvas, SKPaint paint) => canvas.DrawAtlas(picture, [SKRect.Create(32, 32)], [new(1, 0, 8, 8)], smooth, paint);
        yield return Painted(moving, DrawPieces);
        yield return Painted(moving, DrawPieces, light: Light);

        using var pattern = picture.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, smooth);
        using var tiled = new SKPaint { IsAntialias = true, Color = SKColors.White, Shader = pattern };
        using var floor = SKPath.ParseSvgPathData("M8 24 L32 8 L56 24 L32 40 Z");
        yield return Painted(atRest, (canvas, _) => canvas.DrawRect(place, tiled));
        yield return Painted(moving, (canvas, _) => canvas.DrawPath(floor, tiled));
        yield return Painted(moving, (canvas, paint) => canvas.DrawPath(floor, paint));

        using var tail = SKPath.ParseSvgPathData("M30 10 Q25 20 20 40 Q20 30 10 10");
        yield return Painted(moving, (canvas, paint) => canvas.DrawPath(tail, paint));
        yield return Painted(SKMatrix.CreateRotation(0.1f), (canvas, paint) => canvas.DrawCircle(24, 24, 8, paint));
        yield return painter => painter.DrawAround(place, Color.White);

        using var mask = new SKPaint { BlendMode = SKBlendMode.DstIn };
        yield return Painted(atRest, (canvas, paint) =>
        {
            canvas.SaveLayer(mask);
            canvas.DrawRect(place, paint);
            canvas.Restore();
        });
    }

    static IEnumerable<Action<Painter>> Shaders()
    {
        var size = new Vector2(32);
        foreach (var material in Shader.Names.Select(Materials.Find))
        {
            if (material is not { Shader.NeedsMesh: false }) continue;
            foreach (var matrix in (SKMatrix[])[atRest, moving])
                yield return painter =>
                {
                    painter.Matrix = matrix;
                    painter.DrawShaded(material, Color.White, size, usual => usual.DrawPlain(size, Color.White));
                };
        }
    }
}
