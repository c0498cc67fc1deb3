namespace Hollix;

using System.Diagnostics;
using System.Numerics;
using SkiaSharp;

public sealed partial class Painter
{
    /// <summary>Pixels; without a graphics card, showing so many at another size than they were made for takes milliseconds.</summary>
    const int Many = 50_000;
    /// <summary>So many pictures are made while drawing; more are made on all cores, and then everything is drawn again.</summary>
    const int MadeAtOnce = 3;

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear), exact = new(SKFilterMode.Nearest);

    /// <summary>Pixels that are made at once where no frame waits for more: they take some milliseconds.</summary>
    const int MadeInTime = 40_000;
    /// <summary>Some small ones are full of detail: after so many milliseconds the others may come later, too.</summary>
    const int TimeForMaking = 3;

    int madeHere, pixelsMadeHere;
    TimeSpan spentMaking;

    /// <summary>The graphic isn't drawn as it will be at rest, because it moves or its pixels are still being made: the next frame draws it again.</summary>
    internal bool NeedsRedraw { get; private set; }

    internal void DrawAgain() => NeedsRedraw = true;

    /// <summary>A picture that fills much of the screen isn't there yet, in no size: behind everything else there is nothing.</summary>
    internal bool LacksGround { get; private set; }

    /// <summary>Collects the pictures that are still missing; without it they are made here.</summary>
    internal HashSet<MissingPixels>? Missing { get; set; }

    SKImage? PixelsOf(Artwork art, int width, int height, in Look look)
    {
        if (art.Find(width, height, look) is { } image) return image;
        if (Missing == null) return art.Get(width, height, look);
        var missing = new MissingPixels(art, width, height, look);
        if (Renderer.IsLive)
        {
            var isQuick = (pixelsMadeHere += width * height * art.Effort) < MadeInTime && spentMaking.TotalMilliseconds < TimeForMaking;
            if (isQuick || !art.MayComeLater || !missing.MakeBeside())
            {
                var start = Stopwatch.GetTimestamp();
                var made = art.Get(width, height, look);
                spentMaking += Stopwatch.GetElapsedTime(start);
                return made;
            }
            NeedsRedraw = true;
            LacksGround |= 2L * width * height > (long)Screen.Width * Screen.Height && art.Largest == null;
        }
        else if (madeHere++ < MadeAtOnce) return art.Get(width, height, look);
        else Missing.Add(missing);
        return null;
    }

    /// <summary>What stood in the same place, and is much the same.</summary>
    internal Artwork? StepBefore { get; set; }

    /// <summary>Another size does until the right one is there.</summary>
    SKImage? Meanwhile(Artwork art) => NeedsRedraw ? art.Largest ?? StepBefore?.Largest : null;

    // ---- whole pictures

    /// <summary>For a canvas that the graphic itself has moved or turned.</summary>
    public void DrawSprite(Sprite sprite, SKRect place, SKPaint paint)
    {
        var (width, height) = Roughly(sprite.Art, PixelScale * Math.Max(place.Width / sprite.Size.X, place.Height / sprite.Size.Y));
        if ((PixelsOf(sprite.Art, width, height, Look.Plain) ?? Meanwhile(sprite.Art)) is { } image) Canvas.DrawImage(image, place, smooth, paint);
    }

    /// <summary>Draws the whole sprite into a place of the graphic's own space.</summary>
    /// <param name="returns">It will be shown again at this size, if not in the next frame: it gets pixels of its own at once.</param>
    public void DrawSprite(Sprite sprite, SKRect place, Color color, Material? material = null, float brightness = 0, bool returns = false) =>
        DrawArt(sprite.Art, place, color, material, brightness, returns);

    internal void DrawArt(Artwork art, SKRect place, Color color, Material? material = null, float brightness = 0, bool returns = false)
    {
        var look = new Look(color, brightness, material) { IsMirrored = matrix.ScaleX < 0 };
        var (sx, sy) = Scales();
        var (width, height) = (Whole(place.Width * sx), Whole(place.Height * sy));
        if (IsStraight && width < Largest && height < Largest && (returns || IsWorthPixels(art, place, width, height, look)))
        {
            if (PixelsOf(art, width, height, look) is not { } image)
            {
                if (Meanwhile(art) is { } other) Canvas.DrawImage(other, place, smooth, Picture(color.A, look.Filter));
                return;
            }
            var left = matrix.TransX + (look.IsMirrored ? place.Right : place.Left) * matrix.ScaleX;
            PixelCanvas.DrawImage(image, MathF.Round(left), MathF.Round(place.Top * sy + matrix.TransY), exact, Picture(color.A, null));
            return;
        }
        var rest = AtRest(place);
        // Making things grey takes ten times as long as showing them: what grows or shrinks is made so only once.
        if (material?.Filter != null && rest is { } size && PixelsOf(art, size.Width, size.Height, look with { IsMirrored = false }) is { } coloured)
        {
            Canvas.DrawImage(coloured, place, Passing(width, height), Picture(color.A, null));
            return;
        }
        var (restWidth, restHeight) = rest ?? RoughlyWhileMoving(art, Math.Max(place.Width * sx / art.Size.X, place.Height * sy / art.Size.Y));
        if ((PixelsOf(art, restWidth, restHeight, Look.Plain) ?? Meanwhile(art)) is { } plain) Canvas.DrawImage(plain, place, Passing(width, height), Picture(color.A, look.Filter));
    }

    /// <summary>While something large comes or goes nobody sees single pixels, and mixing them takes four times as long.</summary>
    SKSamplingOptions Passing(int width, int height) => Opacity < 1 && IsSlow(width * height) ? exact : smooth;

    static bool IsSlow(float pixels) => pixels > Many && !Renderer.HasCard;

    /// <summary>Draws pixels that were made for this graphic at a scale; they begin so many of them from its corner.</summary>
    /// <param name="additive">Such a part of them only adds light to what lies behind.</param>
    internal void DrawMade(SKImage image, SKPointI from, float scale, float alpha, float additive = 0)
    {
        var paint = Picture(alpha * (1 - additive), null);
        if (additive < 1) Draw();
        if (additive <= 0) return;
        (paint, paint.BlendMode) = (Picture(alpha * additive, null), SKBlendMode.Plus);
        Draw();
        paint.BlendMode = SKBlendMode.SrcOver;

        void Draw()
        {
            if (IsUpright && MathF.Abs(PixelScale / scale - 1) < 0.0001f)
                PixelCanvas.DrawImage(image, MathF.Round(matrix.TransX) + from.X, MathF.Round(matrix.TransY) + from.Y, exact, paint);
            else Canvas.DrawImage(image, SKRect.Create(from.X / scale, from.Y / scale, image.Width / scale, image.Height / scale), smooth, paint);
        }
    }

    /// <summary>For a picture that only fades: a few large pixels look the same, and are made and drawn much faster.</summary>
    internal void DrawFading(Artwork art, SKRect place)
    {
        const float coarseness = 4;
        // There are no more than 255 shades from the middle to the edge: from close by, finer pixels would only repeat them.
        const int finest = 1024;
        // The same pixels do for many sizes.
        var scale = Math.Min(MathF.Pow(2, MathF.Ceiling(MathF.Log2(PixelScale))) / coarseness, finest / place.Width);
        PixelCanvas.DrawImage(art.Get(Whole(place.Width * scale), Whole(place.Height * scale), Look.Plain), OnPixels(place), exact, Picture(1, null));
    }

    /// <summary>Whole pixels, so that what is drawn into the place and around it meets without a gap.</summary>
    SKRect OnPixels(SKRect place)
    {
        var exactly = matrix.MapRect(place);
        return new SKRect(MathF.Round(exactly.Left), MathF.Round(exactly.Top), MathF.Round(exactly.Right), MathF.Round(exactly.Bottom));
    }

    /// <summary>Fills everything but a place where a fading picture was drawn.</summary>
    internal void DrawAround(SKRect place, Color color)
    {
        var pixels = PixelCanvas;
        using var paint = new SKPaint { Color = Faded(color) };
        pixels.Save();
        pixels.ClipRect(OnPixels(place), SKClipOperation.Difference);
        pixels.DrawPaint(paint);
        pixels.Restore();
    }

    /// <summary>Pixels of its own for what is shown at rest, or has stood still for some frames.</summary>
    bool IsWorthPixels(Artwork art, SKRect place, int width, int height, in Look look)
    {
        if (look.HasOwnColors && AtRest(place) == (width, height)) return true;
        if (art.Find(width, height, look) != null || art.IsStill(width, height, look)) return true;
        NeedsRedraw = true;
        return false;
    }

    /// <summary>The size a picture will have when it has grown or shrunk into its place.</summary>
    (int Width, int Height)? AtRest(SKRect place) =>
        RestScale > 0 && PixelScale / RestScale is > 0.7f and < 1.5f ? (Whole(place.Width * RestScale), Whole(place.Height * RestScale)) : null;

    /// <summary>Whatever grows or shrinks keeps its pixels meanwhile; a scene with units of its own is another matter.</summary>
    internal bool IsNearRest => RestScale > 0 && PixelScale < 2 * RestScale;

    /// <summary>Whatever size it will have: one that is there already, or a little larger.</summary>
    internal static (int Width, int Height) Roughly(Artwork art, float scale)
    {
        scale = Worthwhile(art, scale);
        return art.Nearest(art.Size.X * scale) ?? SizeAt(art, Step(scale));
    }

    /// <summary>Beyond that a picture takes time and memory, and looks the same.</summary>
    static float Worthwhile(Artwork art, float scale) => Math.Min(scale, Largest / 2 / Math.Max(art.Size.X, art.Size.Y));

    static (int Width, int Height) SizeAt(Artwork art, float scale) => (Whole(art.Size.X * scale), Whole(art.Size.Y * scale));

    /// <summary>What stands still gets enough pixels to be sharp: after its window has grown, say.</summary>
    (int Width, int Height) RoughlyWhileMoving(Artwork art, float scale)
    {
        scale = Worthwhile(art, scale);
        var size = Roughly(art, scale);
        var enough = SizeAt(art, Step(scale));
        if (RestScale == 0 || size.Width >= Math.Min(enough.Width, Artwork.Sharp * art.Size.X * scale)) return size;
        if (art.IsStill(enough.Width, enough.Height, Look.Plain)) return enough;
        NeedsRedraw = true;
        return size;
    }

    (float X, float Y) Scales() =>
        IsStraight ? (MathF.Abs(matrix.ScaleX), matrix.ScaleY)
            : (MathF.Sqrt(matrix.ScaleX * matrix.ScaleX + matrix.SkewY * matrix.SkewY), MathF.Sqrt(matrix.ScaleY * matrix.ScaleY + matrix.SkewX * matrix.SkewX));

    static float Step(float scale) => Math.Clamp(Quarter(scale), 0.125f, 8);

    /// <summary>The next of the four sizes between one and its double.</summary>
    static float Quarter(float scale) => MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Max(scale, 0.05f)) * 4 - 0.01f) / 4);

    /// <summary>Pixels of a picture along one side. What is shown larger, by a camera that comes close, is a little soft.</summary>
    const int Largest = 4096;

    static int Whole(float length) => Math.Clamp((int)MathF.Round(length), 1, Largest);

    // ---- frames and patterns

    /// <summary>Stretches only the middle of the sprite over the whole size.</summary>
    public void DrawFrame(Sprite sprite, Vector2 size, Color color, Material? material = null, float brightness = 0)
    {
        var look = new Look(color, brightness, material);
        var scale = IsNearRest ? RestScale : RestScale == 0 && IsUpright ? PixelScale : Step(PixelScale);
        var (width, height) = ((int)MathF.Ceiling(sprite.Size.X * scale - 0.01f), (int)MathF.Ceiling(sprite.Size.Y * scale - 0.01f));
        var isMade = look == Look.Plain || sprite.Art.Find(width, height, look) != null || sprite.Art.IsStill(width, height, look);
        NeedsRedraw |= !isMade;
        if (PixelsOf(sprite.Art, width, height, isMade ? look : Look.Plain) is not { } image) return;
        var paint = Picture(color.A, isMade ? null : look.Filter);
        var (border, sx, sy) = (sprite.Border, width / sprite.Size.X, height / sprite.Size.Y);
        var (left, top) = ((int)MathF.Round(border.X * sx), (int)MathF.Round(border.Y * sy));
        // Where rounding leaves no middle at all, one line of pixels still has to stretch.
        var middle = new SKRectI(
            left, top, Math.Max(left + 1, width - (int)MathF.Round(border.Z * sx)), Math.Max(top + 1, height - (int)MathF.Round(border.W * sy)));
        var place = OnPixels(SKRect.Create(size.X, size.Y));
        var isAtScale = IsUpright && MathF.Abs(PixelScale - scale) < 0.001f;
        var canRepeat = isAtScale && (place.Height == height || sprite.Art.IsPlainInTheMiddle(image, middle));
        if (IsUpright && !canRepeat && IsSlow(place.Width * place.Height) && sprite.Art.IsEvenSideways(image, middle))
        {
            DrawLargeFrame(image, middle, place, PixelScale / scale, paint);
            return;
        }
        if (isAtScale)
        {
            PixelCanvas.DrawImageNinePatch(image, middle, place, canRepeat ? SKFilterMode.Nearest : SKFilterMode.Linear, paint);
            return;
        }
        var own = Canvas;
        own.Save();
        own.Scale(1 / scale);
        own.DrawImageNinePatch(image, middle, SKRect.Create(size.X * scale, size.Y * scale), SKFilterMode.Linear, paint);
        own.Restore();
    }

    /// <summary>Both edges and a little between them are stretched smoothly, then that little is repeated: four times as fast.</summary>
    void DrawLargeFrame(SKImage image, SKRectI middle, SKRect place, float zoom, SKPaint paint)
    {
        const int between = 8;
        var width = (int)MathF.Ceiling((middle.Left + between + image.Width - middle.Right) * zoom);
        using var narrow = Pixels.Paint(width, (int)place.Height, canvas =>
        {
            canvas.Scale(zoom);
            canvas.DrawImageNinePatch(image, middle, SKRect.Create(width / zoom, place.Height / zoom), SKFilterMode.Linear);
        });
        var repeated = (int)((middle.Left + between / 2) * zoom);
        PixelCanvas.DrawImageNinePatch(narrow, SKRectI.Create(repeated, 0, 1, narrow.Height), place, SKFilterMode.Nearest, paint);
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
}
