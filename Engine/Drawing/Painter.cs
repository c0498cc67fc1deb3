namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// What a graphic draws with: the canvas, in the graphic's own space, and what its parents ask of it. Pictures that stand
/// upright are drawn pixel on pixel, which is sharp and ten times as fast as fitting them in between.
/// </summary>
public sealed class Painter(SKCanvas canvas)
{
    enum Space { Unknown, Own, Pixels }

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear), exact = new(SKFilterMode.Nearest);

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
    /// <summary>Something was drawn roughly because it moves; when it stops it has to be drawn once more.</summary>
    internal bool IsRough { get; private set; }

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

    // ---- sprites

    /// <summary>For a canvas that the graphic itself has moved or turned.</summary>
    public void DrawSprite(Sprite sprite, SKRect place, SKPaint paint)
    {
        var scale = Step(PixelScale * Math.Max(place.Width / sprite.Size.X, place.Height / sprite.Size.Y));
        var (width, height) = (Whole(sprite.Size.X * scale), Whole(sprite.Size.Y * scale));
        Canvas.DrawImage(sprite.Art.Get(width, height, Look.Plain), place, smooth, paint);
    }

    /// <summary>Draws the whole sprite into a place of the graphic's own space.</summary>
    /// <param name="returns">It will be shown again at this size, if not in the next frame: it gets pixels of its own at once.</param>
    public void DrawSprite(Sprite sprite, SKRect place, Color color, Material? material = null, float brightness = 0, bool returns = false)
    {
        var look = new Look(color, brightness, material) { IsMirrored = matrix.ScaleX < 0 };
        var (sx, sy) = Scales();
        var (width, height) = (Whole(place.Width * sx), Whole(place.Height * sy));
        if (IsStraight && (sprite.Art.Find(width, height, look) ?? (returns ? sprite.Art.Get(width, height, look) : MakeExactly(sprite, place, width, height, look))) is { } image)
        {
            var left = matrix.TransX + (look.IsMirrored ? place.Right : place.Left) * matrix.ScaleX;
            PixelCanvas.DrawImage(image, MathF.Round(left), MathF.Round(place.Top * sy + matrix.TransY), exact, Picture(color.A, null));
            return;
        }
        var (restWidth, restHeight) = AtRest(sprite, place, sx, sy);
        var plain = sprite.Art.Get(restWidth, restHeight, Look.Plain);
        Canvas.DrawImage(plain, place, smooth, Picture(color.A, look.Filter));
    }

    /// <summary>Pixels of its own for what is shown at rest, or has stood still for some frames.</summary>
    SKImage? MakeExactly(Sprite sprite, SKRect place, int width, int height, in Look look)
    {
        if (look.HasOwnColors && AtRest(sprite, place, MathF.Abs(matrix.ScaleX), matrix.ScaleY) == (width, height)) return sprite.Art.Get(width, height, look);
        if (sprite.Art.IsStill(width, height, look)) return sprite.Art.Get(width, height, look);
        IsRough = true;
        return null;
    }

    (int Width, int Height) AtRest(Sprite sprite, SKRect place, float sx, float sy)
    {
        if (RestScale > 0 && PixelScale / RestScale is > 0.7f and < 1.5f) return (Whole(place.Width * RestScale), Whole(place.Height * RestScale));
        // Whatever size it will have: one that is a little larger.
        var scale = Step(Math.Max(place.Width * sx / sprite.Size.X, place.Height * sy / sprite.Size.Y));
        return (Whole(sprite.Size.X * scale), Whole(sprite.Size.Y * scale));
    }

    (float X, float Y) Scales() =>
        IsStraight ? (MathF.Abs(matrix.ScaleX), matrix.ScaleY)
            : (MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY), MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX));

    static float Step(float scale) => MathF.Pow(2, Math.Clamp(MathF.Ceiling(MathF.Log2(Math.Max(scale, 0.05f)) * 4 - 0.01f), -12, 12) / 4);

    static int Whole(float length) => Math.Clamp((int)MathF.Round(length), 1, 4096);

    /// <summary>Stretches only the middle of the sprite over the whole size.</summary>
    public void DrawFrame(Sprite sprite, Vector2 size, Color color, Material? material = null, float brightness = 0)
    {
        var look = new Look(color, brightness, material);
        var scale = RestScale > 0 ? RestScale : IsUpright ? PixelScale : Step(PixelScale);
        var (width, height) = ((int)MathF.Ceiling(sprite.Size.X * scale - 0.01f), (int)MathF.Ceiling(sprite.Size.Y * scale - 0.01f));
        var isMade = look == Look.Plain || sprite.Art.Find(width, height, look) != null || sprite.Art.IsStill(width, height, look);
        IsRough |= !isMade;
        var image = sprite.Art.Get(width, height, isMade ? look : Look.Plain);
        var paint = Picture(color.A, isMade ? null : look.Filter);
        var (border, sx, sy) = (sprite.Border, width / sprite.Size.X, height / sprite.Size.Y);
        var (left, top) = ((int)MathF.Round(border.X * sx), (int)MathF.Round(border.Y * sy));
        // Where rounding leaves no middle at all, one line of pixels still has to stretch.
        var middle = new SKRectI(
            left, top, Math.Max(left + 1, width - (int)MathF.Round(border.Z * sx)), Math.Max(top + 1, height - (int)MathF.Round(border.W * sy)));
        if (IsUpright && MathF.Abs(PixelScale - scale) < 0.001f)
        {
            var place = new SKRect(
                MathF.Round(matrix.TransX), MathF.Round(matrix.TransY),
                MathF.Round(matrix.TransX + size.X * matrix.ScaleX), MathF.Round(matrix.TransY + size.Y * matrix.ScaleY));
            PixelCanvas.DrawImageNinePatch(image, middle, place, place.Height == height ? SKFilterMode.Nearest : SKFilterMode.Linear, paint);
            return;
        }
        var own = Canvas;
        own.Save();
        own.Scale(1 / scale);
        own.DrawImageNinePatch(image, middle, SKRect.Create(size.X * scale, size.Y * scale), SKFilterMode.Linear, paint);
        own.Restore();
    }

    /// <summary>Repeats the sprite from the upper left corner on.</summary>
    public void DrawTiles(Sprite sprite, Vector2 size, Color color, Material? material = null, float brightness = 0)
    {
        using var paint = Paint(color, material, brightness);
        using var pattern = paint.Shader = PatternOf(sprite.Art);
        Canvas.DrawRect(0, 0, size.X, size.Y, paint);
    }

    /// <summary>The picture again and again, in the own space.</summary>
    internal SKShader PatternOf(Artwork art)
    {
        var scale = RestScale > 0 && PixelScale / RestScale is > 0.99f and < 1.01f ? RestScale : Step(PixelScale);
        var image = art.Get(Whole(art.Size.X * scale), Whole(art.Size.Y * scale), Look.Plain);
        // A pixel more or less in a hundred isn't seen, and looking up single pixels is much quicker.
        var isExact = IsStraight && image.Width / (art.Size.X * PixelScale) is > 0.99f and < 1.01f;
        var toUnits = SKMatrix.CreateScale(art.Size.X / image.Width, art.Size.Y / image.Height);
        return image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, isExact ? exact : smooth, toUnits);
    }

    /// <summary>Fills the whole size with one colour.</summary>
    public void DrawPlain(Vector2 size, Color color, Material? material = null, float brightness = 0)
    {
        using var paint = Paint(Color.White.WithAlpha(color.A), material, brightness);
        // A filter colours what is drawn, so without one the colour itself is drawn.
        if (material?.Filter == null) paint.Color = Faded(color);
        Canvas.DrawRect(0, 0, size.X, size.Y, paint);
    }

    // ---- shaders

    /// <summary>Draws through a material's shader what would be drawn without it.</summary>
    public void DrawShaded(Material material, Color color, Vector2 size, Action<Painter> usual)
    {
        var scale = RestScale > 0 ? RestScale : Step(PixelScale);
        var all = SKRect.Create(size.X * scale, size.Y * scale);
        using var recorder = new SKPictureRecorder();
        usual(new Painter(recorder.BeginRecording(all)) { Matrix = SKMatrix.CreateScale(scale, scale), RestScale = scale, Size = size });
        using var recorded = recorder.EndRecording();
        DrawShaded(material, color, size, recorded.ToShader(
            SKShaderTileMode.Decal, SKShaderTileMode.Decal, SKFilterMode.Linear, SKMatrix.CreateScale(1 / scale, 1 / scale), all));
    }

    /// <param name="main">Becomes the shader's own.</param>
    internal void DrawShaded(Material material, Color color, Vector2 size, SKShader? main)
    {
        using var shader = material.MakeShader(new ShaderInput(size, color, main));
        using var paint = new SKPaint { IsAntialias = true, Color = Faded(Color.White.WithAlpha(color.A)), Shader = shader };
        Canvas.DrawRect(0, 0, size.X, size.Y, paint);
    }
}
