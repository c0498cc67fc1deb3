namespace Hollix;

using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>A texture that the program draws into; with a graphics card its pixels never leave it.</summary>
public sealed class OffscreenTarget : Texture
{
    readonly bool shapeOnly;
    SKSurface? surface;
    SKImage? shown;

    /// <param name="shapeOnly">Only opacity, but finely graded: for blurred shapes.</param>
    public OffscreenTarget(string name, int width, int height, bool shapeOnly = false) : base(name, Math.Max(1, width), Math.Max(1, height)) =>
        this.shapeOnly = shapeOnly;

    /// <summary>Something was drawn into it, and is still there.</summary>
    public bool IsCreated => surface != null;

    internal override SKImage? Image => shown ??= Kept(surface?.Snapshot());
    /// <summary>Read anew each time: the pixels may have changed.</summary>
    internal override Coverage Coverage => new(this);

    /// <summary>Another size; what was drawn is gone.</summary>
    public void Resize(int width, int height)
    {
        if (Width == width && Height == height) return;
        Release();
        Changed();
        (Width, Height) = (Math.Max(1, width), Math.Max(1, height));
    }

    /// <summary>Gives the memory back; drawing takes it again.</summary>
    public void Release()
    {
        shown?.Dispose();
        surface?.Dispose();
        (shown, surface) = (null, null);
    }

    public override void Dispose()
    {
        Release();
        base.Dispose();
    }

    SKSurface Surface()
    {
        // A picture of it would be copied as soon as something is drawn.
        shown?.Dispose();
        shown = null;
        Changed();
        if (surface != null) return surface;
        // No graphics card draws into opacity alone.
        var colors = !shapeOnly ? SKImageInfo.PlatformColorType : Renderer.HasCard ? SKColorType.RgbaF16 : SKColorType.AlphaF16;
        var info = new SKImageInfo(Width, Height, colors, SKAlphaType.Premul);
        // With room for its smaller sizes: to shrink it, the card would copy all of it first, and keep the copy.
        surface = (Renderer.Card is { } card ? SKSurface.Create(card, true, info, 0, GRSurfaceOrigin.BottomLeft, null, shouldCreateWithMips: true) : null)
            ?? SKSurface.Create(info)
            ?? SKSurface.Create(Pixels.Info(Width, Height));
        surface.Canvas.Clear(SKColors.Transparent);
        return Kept(surface);
    }

    /// <summary>What a graphics card holds may only be given back on the thread that uses it, never by the garbage collector: the game would crash later.</summary>
    static T Kept<T>(T held)
    {
        if (held != null) GC.SuppressFinalize(held);
        return held;
    }

    /// <summary>Nobody did it, as when a scene ends in the middle of everything.</summary>
    ~OffscreenTarget() => MainThread.Post(Release);

    public void Clear() => Clear(Color.Clear);

    public void Clear(Color color)
    {
        Surface().Canvas.Clear((SKColorF)color);
        Engine.Touch();
    }

    /// <summary>Draws over what is there, in pixels from the upper left.</summary>
    public void Draw(Action<Painter> draw)
    {
        var canvas = Surface().Canvas;
        canvas.Save();
        draw(new Painter(canvas) { Matrix = SKMatrix.Identity, RestScale = 1, Size = Size });
        canvas.Restore();
        Engine.Touch();
    }

    /// <summary>Replaces the whole picture by another one, stretched over it and painted with a pass of the material.</summary>
    public void Take(Texture source, Material? material = null, int pass = 0)
    {
        SKShader? Main() => source.Fitting(Size);
        using var shader = material?.MakeShader(new ShaderInput(Size, Color.White, Main, pass: pass)) ?? Main();
        // White as everywhere: a card would need another program.
        using var paint = new SKPaint { Shader = shader, Color = SKColors.White, BlendMode = SKBlendMode.Src };
        Surface().Canvas.DrawPaint(paint);
        Engine.Touch();
    }

    /// <summary>Replaces the whole picture by a soft one of the same size. Without a graphics card this is much quicker than a shader.</summary>
    /// <param name="brightness">1 leaves it as bright as it is.</param>
    public void TakeBlurred(OffscreenTarget source, float spread, float brightness)
    {
        if (source.Image is not { } image) return;
        using var blur = SKImageFilter.CreateBlur(spread, spread, SKShaderTileMode.Clamp);
        using var dim = SKColorFilter.CreateColorMatrix([brightness, 0, 0, 0, 0, 0, brightness, 0, 0, 0, 0, 0, brightness, 0, 0, 0, 0, 0, 1, 0]);
        using var paint = new SKPaint { ImageFilter = blur, ColorFilter = brightness < 1 ? dim : null, BlendMode = SKBlendMode.Src };
        Surface().Canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
        Engine.Touch();
    }

    /// <summary>Opacity for each pixel, from the upper left row by row.</summary>
    internal void Fill(ReadOnlySpan<Half> opacities)
    {
        using var given = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.AlphaF16, SKAlphaType.Premul), MemoryMarshal.AsBytes(opacities));
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        Surface().Canvas.DrawImage(given, 0, 0, SKSamplingOptions.Default, paint);
        Engine.Touch();
    }

    /// <summary>
    /// Takes the screen as it is now, scaled to this size, without some objects and what hangs below them, nor what is on its way in or
    /// out. What has just appeared is in its place.
    /// </summary>
    public void TakeScreen(params ReadOnlySpan<SceneObject> without)
    {
        Layout.Run();
        using var screen = new OffscreenTarget("Screen", Screen.Width, Screen.Height);
        Renderer.Draw(screen.Surface().Canvas, AtRest(without));
        TakeShrunk(screen);
    }

    /// <summary>The same as a picture that is painted beside the main thread, where <see cref="Renderer.PaintsBeside"/>.</summary>
    public static Task<Texture> ScreenBeside(int width, int height, params ReadOnlySpan<SceneObject> without)
    {
        Layout.Run();
        var (screen, recorded) = (new SKSizeI(Screen.Width, Screen.Height), Renderer.Picture(AtRest(without)));
        return Task.Run(() =>
        {
            using var whole = Pixels.Paint(screen.Width, screen.Height, canvas => canvas.DrawPicture(recorded));
            recorded.Dispose();
            return Of("Screen", Pixels.Paint(width, height, canvas => canvas.DrawImage(whole, SKRect.Create(width, height), shrinking)));
        });
    }

    static SceneObject[] AtRest(ReadOnlySpan<SceneObject> without) => [.. without, .. Afterimage.Shown, .. Entrance.UnderWay];

    static readonly SKSamplingOptions shrinking = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Takes an object of a canvas with all below it, where it is on the screen, scaled to this size, and nothing else.</summary>
    public void TakeObject(SceneObject shown)
    {
        using var screen = new OffscreenTarget("Screen", Screen.Width, Screen.Height);
        using var picture = Renderer.Picture(shown, out _);
        screen.Surface().Canvas.DrawPicture(picture);
        TakeShrunk(screen);
    }

    /// <summary>It was drawn at full size, for which every picture has its pixels.</summary>
    void TakeShrunk(OffscreenTarget screen)
    {
        using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
        var canvas = Surface().Canvas;
        if (screen.Image is { } image) canvas.DrawImage(image, SKRect.Create(Width, Height), shrinking, paint);
        Engine.Touch();
    }
}
