namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A place in a picture that the game fills: its middle, seen from the picture's anchor with y up, and its size.</summary>
public readonly record struct SpriteSlot(Vector2 Middle, Vector2 Size);

/// <summary>
/// What a sprite shows. Lengths are in the picture's own units; pixels are made once for each size and look that is shown, and
/// kept while there is room.
/// </summary>
public abstract class Artwork
{
    readonly List<SpritePixels> made = [];
    readonly Lock making = new();

    protected Artwork() { }

    /// <summary>With the marks of another picture.</summary>
    protected Artwork(Artwork like) =>
        (Size, Border, Anchor, Footprint) = (like.Size, like.Border, like.Anchor, like.Footprint);

    public Vector2 Size { get; protected init; }
    /// <summary>Edges that keep their size when the picture is stretched: left, top, right, bottom.</summary>
    public Vector4 Border { get; protected init; }
    /// <summary>The point that is put somewhere, from the upper left; on the map the lower corner of the footprint.</summary>
    public Vector2 Anchor { get; protected init; }
    /// <summary>Tiles along x and y.</summary>
    public Vector2 Footprint { get; protected init; }

    public virtual bool TryGetSlot(string name, out SpriteSlot slot)
    {
        slot = default;
        return false;
    }

    /// <summary>Draws it into (0, 0) to <see cref="Size"/>. Called from any thread.</summary>
    internal virtual void Paint(SKCanvas canvas) { }

    /// <summary>The whole picture in so many pixels, for those that aren't simply painted larger or smaller.</summary>
    internal virtual SKImage Make(int width, int height) => Pixels.Paint(width, height, canvas => PaintAt(canvas, width, height));

    private protected void PaintAt(SKCanvas canvas, int width, int height)
    {
        canvas.Scale(width / Size.X, height / Size.Y);
        Paint(canvas);
    }

    /// <summary>The pixels of exactly this size and look, if they were made.</summary>
    internal SKImage? Find(int width, int height, in Look look)
    {
        lock (made)
            foreach (var pixels in made)
                if (pixels.Width == width && pixels.Height == height && pixels.Look == look) return pixels.Use();
        return null;
    }

    internal SKImage Get(int width, int height, in Look look)
    {
        // One at a time: the others would make the same.
        lock (making)
        {
            if (Find(width, height, look) is { } image) return image;
            var pixels = new SpritePixels(this, width, height, look, look == Look.Plain ? Make(width, height) : Change(width, height, look));
            lock (made) made.Add(pixels);
            SpriteMemory.Add(pixels);
            return pixels.Use();
        }
    }

    /// <summary>So much of a width still looks sharp.</summary>
    internal const float Sharp = 0.95f;

    /// <summary>The size of plain pixels that are there and not much larger or smaller. Smaller ones are soft, and come last.</summary>
    internal (int Width, int Height)? Nearest(float width)
    {
        var (nearest, least) = ((SpritePixels?)null, float.MaxValue);
        lock (made)
            foreach (var pixels in made)
            {
                var distance = pixels.Width >= Sharp * width ? pixels.Width : 3 * width - pixels.Width;
                if (pixels.Look == Look.Plain && pixels.Width / width is > 0.6f and < 2 && distance < least) (nearest, least) = (pixels, distance);
            }
        return nearest == null ? null : (nearest.Width, nearest.Height);
    }

    /// <summary>False where drawing waits for the pixels: frames of windows and the steps of a walk can't be missing for a moment.</summary>
    internal virtual bool MayComeLater => Border == Vector4.Zero;

    /// <summary>Whether its pixels may go when there is little room.</summary>
    internal virtual bool CanBeSpared => true;

    /// <summary>How long one of its pixels takes, beside a plain drawing's.</summary>
    internal virtual int Effort => 1;

    /// <summary>The largest plain pixels that are there.</summary>
    internal virtual SKImage? Largest
    {
        get
        {
            lock (made) return made.Where(pixels => pixels.Look == Look.Plain).MaxBy(pixels => pixels.Width)?.Use();
        }
    }

    SKImage Change(int width, int height, Look look)
    {
        var plain = Get(width, height, Look.Plain);
        return Pixels.Paint(width, height, canvas =>
        {
            using var paint = new SKPaint { ColorFilter = look.Filter };
            if (look.IsMirrored) canvas.SetMatrix(new SKMatrix(-1, 0, width, 0, 1, 0, 0, 0, 1));
            canvas.DrawImage(plain, 0, 0, SKSamplingOptions.Default, paint);
        });
    }

    /// <summary>The picture is another one now.</summary>
    internal void ForgetAll()
    {
        SpritePixels[] old;
        lock (made)
        {
            old = [.. made];
            made.Clear();
        }
        foreach (var pixels in old) SpriteMemory.Remove(pixels);
    }

    internal void Forget(SpritePixels pixels)
    {
        lock (made) made.Remove(pixels);
    }

    // ---- stretching

    bool? isPlain, isEven;

    /// <summary>What is stretched of a frame has no gradients, so that single pixels can be repeated.</summary>
    internal bool IsPlainInTheMiddle(SKImage image, SKRectI middle) => isPlain ??= IsPlain(image, middle);

    static bool IsPlain(SKImage image, SKRectI middle)
    {
        using var pixels = image.PeekPixels();
        if (pixels == null) return false;
        for (var y = middle.Top + 1; y < middle.Bottom; y++)
            for (var x = 0; x < image.Width; x++)
                if (pixels.GetPixelColor(x, y) != pixels.GetPixelColor(x, middle.Top)) return false;
        return true;
    }

    /// <summary>From left to right the stretched part of a frame is the same everywhere.</summary>
    internal bool IsEvenSideways(SKImage image, SKRectI middle) => isEven ??= IsEven(image, middle);

    static bool IsEven(SKImage image, SKRectI middle)
    {
        using var pixels = image.PeekPixels();
        if (pixels == null) return false;
        for (var y = 0; y < image.Height; y++)
            for (var x = middle.Left + 1; x < middle.Right; x++)
                if (pixels.GetPixelColor(x, y) != pixels.GetPixelColor(middle.Left, y)) return false;
        return true;
    }

    // ---- touching

    const int MaskScale = 4;

    bool[]? mask;

    /// <summary>
    /// Whether something is painted at this point, from the upper left, or on all four sides of it: whoever points through a
    /// frame means the frame.
    /// </summary>
    internal bool IsPaintedAt(Vector2 point)
    {
        if (point.X < 0 || point.Y < 0 || point.X >= Size.X || point.Y >= Size.Y) return false;
        var width = (int)MathF.Ceiling(Size.X / MaskScale);
        mask ??= MakeMask(width, (int)MathF.Ceiling(Size.Y / MaskScale));
        return mask[(int)(point.Y / MaskScale) * width + (int)(point.X / MaskScale)];
    }

    bool[] MakeMask(int width, int height)
    {
        using var image = Make(width, height);
        using var pixels = image.PeekPixels();
        var painted = new bool[width * height];
        for (var i = 0; i < painted.Length; i++) painted[i] = pixels.GetPixelColor(i % width, i / width).Alpha > 40;
        var (rows, columns) = (new (int First, int Last)[height], new (int First, int Last)[width]);
        Array.Fill(rows, (width, -1));
        Array.Fill(columns, (height, -1));
        for (var i = 0; i < painted.Length; i++)
        {
            if (!painted[i]) continue;
            var (x, y) = (i % width, i / width);
            rows[y] = (Math.Min(rows[y].First, x), x);
            columns[x] = (Math.Min(columns[x].First, y), y);
        }
        for (var i = 0; i < painted.Length; i++)
        {
            var (x, y) = (i % width, i / width);
            painted[i] |= rows[y].First < x && x < rows[y].Last && columns[x].First < y && y < columns[x].Last;
        }
        return painted;
    }

    // ---- what stands still is worth pixels of its own

    /// <summary>Frames in which something has to look the same.</summary>
    const int Still = 3;

    readonly List<Wish> wishes = [];

    record struct Wish(int Width, int Height, Look Look, long Frame, int Count);

    /// <summary>Tells that these pixels are wanted in this frame; true when it was so in the last frames, too.</summary>
    internal bool IsStill(int width, int height, in Look look)
    {
        var frame = Renderer.Frame;
        for (var i = wishes.Count - 1; i >= 0; i--)
        {
            var wish = wishes[i];
            if (wish.Frame < frame - 1) wishes.RemoveAt(i);
            else if (wish.Width == width && wish.Height == height && wish.Look == look)
            {
                if (wish.Frame != frame) wishes[i] = wish = wish with { Frame = frame, Count = wish.Count + 1 };
                return wish.Count >= Still;
            }
        }
        wishes.Add(new Wish(width, height, look, frame, 1));
        return false;
    }
}
