namespace Hollix.Desktop;

using System.Diagnostics;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>
/// Draws in memory and copies what changed into the window: for computers without a usable graphics card.
/// </summary>
sealed unsafe class MemoryPresenter(nint window) : IPresenter
{
    /// <summary>Drawn, and not in the window yet.</summary>
    readonly List<SKRectI> held = [];
    long holdsSince;
    bool isTold;
    SKBitmap? picture;
    ScreenPicture shown = new();

    public MemoryPresenter(SDL_Window* window) : this((nint)window) { }

    public string Name => "memory";

    public void Resize(int width, int height)
    {
        picture?.Dispose();
        shown = new ScreenPicture();
        held.Clear();
        picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
    }

    public void Show(Engine engine)
    {
        if (picture == null) return;
        using var canvas = new SKCanvas(picture);
        var drawn = engine.Draw(canvas, shown);
        if (held.Count == 0) holdsSince = Stopwatch.GetTimestamp();
        held.AddRange(drawn);
        if (shown.LacksGround && Stopwatch.GetElapsedTime(holdsSince) < IPresenter.LongestHold) return;
        Copy(picture, held);
        held.Clear();
    }

    public void Show(SKImage finished, SKRect place)
    {
        if (picture == null) return;
        using var canvas = new SKCanvas(picture);
        canvas.Clear(Renderer.Ground);
        canvas.DrawImage(finished, place, new SKSamplingOptions(SKFilterMode.Linear));
        Copy(picture, [SKRectI.Create(picture.Width, picture.Height)]);
    }

    void Copy(SKBitmap picture, IReadOnlyList<SKRectI> drawn)
    {
        var into = SDL_GetWindowSurface((SDL_Window*)window);
        if (into == null) TellOnce($"[Window] It can't be drawn into: {SDL_GetError()}");
        if (into == null || drawn.Count == 0) return;
        var from = SDL_CreateSurfaceFrom(
            picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetSurfaceBlendMode(from, SDL_BlendMode.SDL_BLENDMODE_NONE);
        var parts = stackalloc SDL_Rect[drawn.Count];
        for (var i = 0; i < drawn.Count; i++)
        {
            var part = parts[i] = new SDL_Rect { x = drawn[i].Left, y = drawn[i].Top, w = drawn[i].Width, h = drawn[i].Height };
            SDL_BlitSurface(from, &part, into, &part);
        }
        SDL_DestroySurface(from);
        SDL_UpdateWindowSurfaceRects((SDL_Window*)window, parts, drawn.Count);
    }

    void TellOnce(string trouble)
    {
        if (!isTold) Log.Error(trouble);
        isTold = true;
    }

    public void Dispose() => picture?.Dispose();
}
