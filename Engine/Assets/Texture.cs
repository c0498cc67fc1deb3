namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A picture made of pixels: downloaded, generated, or drawn into.</summary>
public class Texture : IDisposable
{
    /// <summary>Larger ones come from a broken or hostile file.</summary>
    const int LargestSide = 8192;

    static int lastId;

    SKImage? image;
    TexturePart? art;

    protected Texture(string name, int width, int height) => (Name, Width, Height) = (name, width, height);

    /// <summary>Where it came from; code compares it before loading the same picture again.</summary>
    public string Name { get; set; }
    /// <summary>Unique in this process.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);
    public int Width { get; protected set; }
    public int Height { get; protected set; }
    public Vector2 Size => new(Width, Height);

    internal virtual SKImage? Image => image;
    Coverage? coverage;
    internal virtual Coverage Coverage => coverage ??= new Coverage(this);

    /// <summary>For showing it at other sizes, whose pixels are kept.</summary>
    internal Artwork Art => art ??= new TexturePart(this, SKRect.Create(Width, Height));
    /// <summary>The last picture of the screen before which it changed.</summary>
    internal long ChangedIn { get; private set; } = -1;
    /// <summary>Counts changes.</summary>
    internal int Version { get; private set; }

    protected void Changed()
    {
        ChangedIn = Renderer.Frame;
        Version++;
        art?.ForgetAll();
        art = null;
    }

    /// <summary>For shaders: the whole picture over a rectangle of that size.</summary>
    /// <param name="upwards">y counts from the lower edge.</param>
    internal SKShader? Fitting(Vector2 size, bool upwards = false)
    {
        var toSize = SKMatrix.CreateScale(size.X / Width, size.Y / Height);
        if (upwards) toSize = toSize with { ScaleY = -toSize.ScaleY, TransY = size.Y };
        return Image?.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), toSize);
    }

    internal static Texture Of(string name, SKImage image) => new(name, image.Width, image.Height) { image = image };

    /// <summary>A PNG, JPEG or WebP picture. Anything else raises an <see cref="InvalidDataException"/>.</summary>
    public static Texture Decode(string name, byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null || codec.Info.Width > LargestSide || codec.Info.Height > LargestSide)
            throw new InvalidDataException($"'{name}' is no picture that can be shown.");
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        using var pixels = SKBitmap.Decode(codec, info) ?? throw new InvalidDataException($"'{name}' is damaged.");
        pixels.SetImmutable();
        return Of(name, SKImage.FromBitmap(pixels));
    }

    /// <param name="rgba">Four bytes a pixel, not multiplied with the opacity, from the upper left row by row.</param>
    public static Texture FromPixels(string name, int width, int height, ReadOnlySpan<byte> rgba)
    {
        var given = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul), rgba);
        using (given) return Of(name, Pixels.Paint(width, height, canvas => canvas.DrawImage(given, 0, 0, SKSamplingOptions.Default)));
    }

    /// <summary>Reads its opacity into memory. It is looked up by texture coordinates, from the lower left corner.</summary>
    public Func<Vector2, float> ReadOpacity() => Coverage is var read ? at => read.At(at.X, at.Y) : _ => 0;

    public virtual void Dispose()
    {
        Changed();
        image?.Dispose();
        image = null;
        GC.SuppressFinalize(this);
    }

    public override string ToString() => Name;
}
