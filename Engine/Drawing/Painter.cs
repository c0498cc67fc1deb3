namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// What a graphic draws with: the canvas, in the graphic's own space, and what its parents ask of it. Pictures that stand
/// upright are drawn pixel on pixel, which is sharp and ten times as fast as fitting them in between.
/// </summary>
public sealed partial class Painter(SKCanvas canvas)
{
    enum Space { Unknown, Own, Pixels }

    readonly SKPaint picture = new() { IsAntialias = true };
    SKMatrix matrix = SKMatrix.Identity;
    Space space = Space.Pixels;

    /// <summary>Opacity of all groups above.</summary>
    public float Opacity { get; internal set; } = 1;
    /// <summary>Pixels a unit here, for pictures that are made at the size they are shown.</summary>
    public float PixelScale { get; internal set; } = 1;
    /// <summary>The same while nothing is being enlarged or shrunk; 0 where nobody can say.</summary>
    internal float RestScale { get; set; }
    /// <summary>The rectangle's size in its own units; zero on the map.</summary>
    public Vector2 Size { get; internal set; }
    /// <summary>The pixels of the screen on which it can be seen; empty when nobody can say.</summary>
    internal SKRectI Reach { get; private set; }
    /// <summary>In the graphic's own space.</summary>
    public SKCanvas Canvas
    {
        get
        {
            if (space != Space.Own) canvas.SetMatrix(matrix);
            space = Space.Own;
            return canvas;
        }
    }

    SKCanvas PixelCanvas
    {
        get
        {
            if (space != Space.Pixels) canvas.ResetMatrix();
            space = Space.Pixels;
            return canvas;
        }
    }

    /// <summary>From the graphic's own space to pixels.</summary>
    internal SKMatrix Matrix
    {
        get => matrix;
        set
        {
            matrix = value;
            PixelScale = MathF.Sqrt(MathF.Abs(value.ScaleX * value.ScaleY - value.SkewX * value.SkewY));
            space = Space.Unknown;
        }
    }

    /// <summary>Two rows that lead from a point of the own space to that of a canvas.</summary>
    internal float[] ToCanvas => FromMiddle(1 / ScreenCanvas.Scale, Vector2.Zero);

    /// <summary>Where a point of the own space is on the canvas, whose middle is (0, 0), y up.</summary>
    public Vector2 OnCanvas(Vector2 point) => ToCanvas is var to
        ? new(to[0] * point.X + to[1] * point.Y + to[2], to[3] * point.X + to[4] * point.Y + to[5]) : default;

    internal float[]? ToWorld =>
        Camera.Main is { PixelRatio: var ratio, Transform.Position: var at } ? FromMiddle(ratio, new Vector2(at.X, at.Y)) : null;

    /// <summary>From the own space to a plane that is seen with its point "middle" in the middle of the screen, y up.</summary>
    float[] FromMiddle(float unit, Vector2 middle) =>
    [
        matrix.ScaleX * unit, matrix.SkewX * unit, (matrix.TransX - Screen.Width / 2f) * unit + middle.X,
        -matrix.SkewY * unit, -matrix.ScaleY * unit, (Screen.Height / 2f - matrix.TransY) * unit + middle.Y,
    ];

    /// <summary>Goes to where the next thing is drawn.</summary>
    internal void Enter(in DrawStep step)
    {
        Matrix = step.Matrix;
        (Size, Opacity, RestScale, Reach, NeedsRedraw) = (step.Size, step.Opacity, step.RestScale, step.Reach, false);
    }

    /// <summary>How many states of the canvas are saved.</summary>
    internal int Depth
    {
        get => canvas.SaveCount;
        set
        {
            canvas.RestoreToCount(value);
            space = Space.Unknown;
        }
    }

    internal void Save() => canvas.Save();

    internal void Restore()
    {
        canvas.Restore();
        space = Space.Unknown;
    }

    /// <summary>Neither turned nor upside down; perhaps mirrored.</summary>
    bool IsStraight => matrix is { SkewX: 0, SkewY: 0, ScaleY: > 0 };
    bool IsUpright => IsStraight && matrix.ScaleX > 0;

    /// <summary>Lets only what lies in this place of the own space be seen, until the canvas is restored. Upright ones end between pixels.</summary>
    public void Clip(SKRect place)
    {
        if (!IsStraight)
        {
            Canvas.ClipRect(place, antialias: true);
            return;
        }
        var seen = matrix.MapRect(place);
        PixelCanvas.ClipRect(new SKRect(MathF.Round(seen.Left), MathF.Round(seen.Top), MathF.Round(seen.Right), MathF.Round(seen.Bottom)));
    }

    /// <summary>On the map: turns the own space so that it faces the camera, whatever plane the object lies in.</summary>
    /// <param name="volume">What the object's space makes of a cube; negative when it is mirrored.</param>
    internal void StandUpright(float volume)
    {
        if (matrix is { SkewX: 0, SkewY: 0 } || Camera.Main is not { } camera) return;
        var scale = MathF.Cbrt(MathF.Abs(volume)) / camera.PixelRatio;
        Matrix = new SKMatrix(MathF.CopySign(scale, volume), 0, matrix.TransX, 0, scale, matrix.TransY, 0, 0, 1);
    }

    // ---- paints

    /// <summary>A paint with the tint, the material and the opacity of all groups above. The caller disposes it.</summary>
    public SKPaint Paint(Color color, Material? material = null, float brightness = 0) =>
        new() { IsAntialias = true, Color = Faded(color), ColorFilter = new Look(color, brightness, material).Filter };

    public SKPaint TextPaint(Color color) => new() { IsAntialias = true, Color = Faded(color) };
    public SKColor Faded(Color color) => color.WithAlpha(color.A * Opacity);

    SKPaint Picture(float alpha, SKColorFilter? filter)
    {
        picture.Color = SKColors.White.WithAlpha((byte)Math.Clamp(MathF.Round(alpha * Opacity * 255), 0, 255));
        picture.ColorFilter = filter;
        return picture;
    }

    /// <summary>Fills the whole size with one colour.</summary>
    public void DrawPlain(Vector2 size, Color color, Material? material = null, float brightness = 0)
    {
        using var paint = Paint(Color.White.WithAlpha(color.A), material, brightness);
        // A filter colours what is drawn, so without one the colour itself is drawn.
        if (material?.Filter == null) paint.Color = Faded(color);
        Canvas.DrawRect(0, 0, size.X, size.Y, paint);
    }

    /// <summary>Draws something larger or smaller, with one point of the own space staying where it is.</summary>
    public void Zoom(float scale, Vector2 about, Action<Painter> draw)
    {
        var before = Matrix;
        Matrix = Matrix.PreConcat(SKMatrix.CreateScale(scale, scale, about.X, about.Y));
        draw(this);
        Matrix = before;
    }

    // ---- shaders

    /// <summary>Draws through a material's shader what would be drawn without it.</summary>
    public void DrawShaded(Material material, Color color, Vector2 size, Action<Painter> usual)
    {
        if (material.Shader?.InMemory is { } drawing)
        {
            var opacity = Opacity;
            Opacity *= color.A;
            drawing(this, material, color, usual);
            Opacity = opacity;
            return;
        }
        DrawShaded(material, color, size, () => PictureOf(size, usual));
    }

    /// <summary>What is drawn there, as a picture for shaders.</summary>
    SKShader PictureOf(Vector2 size, Action<Painter> usual)
    {
        // At the size shown: what is put on whole pixels would be jagged at any other.
        var scale = Math.Min(PixelScale, Largest / Math.Max(size.X, size.Y));
        var (width, height) = ((int)MathF.Ceiling(size.X * scale), (int)MathF.Ceiling(size.Y * scale));
        // In steps: the card takes the same memory again while something grows.
        var info = Pixels.Info(Stepped(width), Stepped(height));
        using var surface = (Renderer.Card is { } card ? SKSurface.Create(card, true, info) : null) ?? SKSurface.Create(info);
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.ClipRect(SKRect.Create(width, height));
        var inside = new Painter(surface.Canvas) { Matrix = SKMatrix.CreateScale(scale, scale), RestScale = IsNearRest ? RestScale : scale, Size = size };
        usual(inside);
        NeedsRedraw |= inside.NeedsRedraw;
        using var picture = surface.Snapshot();
        return picture.ToShader(
            SKShaderTileMode.Decal, SKShaderTileMode.Decal, new SKSamplingOptions(SKFilterMode.Linear), SKMatrix.CreateScale(1 / scale, 1 / scale));
    }

    static int Stepped(int pixels) => (pixels + 127) & ~127;

    /// <summary>Many small things in one go.</summary>
    /// <param name="points">What the shader is told as p at each corner.</param>
    /// <param name="tints">By which the shader's colours are multiplied.</param>
    /// <param name="order">Three corners for each triangle.</param>
    public void DrawTriangles(Material material, Color color, SKPoint[] corners, SKPoint[] points, SKColor[] tints, ushort[] order)
    {
        using var shader = material.MakeShader(new ShaderInput(Size, color, null, this));
        using var paint = new SKPaint { Shader = shader, Color = Faded(Color.White.WithAlpha(color.A)) };
        Canvas.DrawVertices(SKVertexMode.Triangles, corners, points, tints, SKBlendMode.Modulate, order, paint);
    }

    /// <param name="main">Makes the shader's main picture.</param>
    internal void DrawShaded(Material material, Color color, Vector2 size, Func<SKShader?> main)
    {
        using var shader = material.MakeShader(new ShaderInput(size, color, main, this));
        using var paint = new SKPaint { IsAntialias = true, Color = Faded(Color.White.WithAlpha(color.A)), Shader = shader };
        Canvas.DrawRect(0, 0, size.X, size.Y, paint);
    }
}
