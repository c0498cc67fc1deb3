namespace Hollix.Desktop;

using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>Draws in memory and copies the picture into the window: for computers without a usable graphics card.</summary>
sealed unsafe class MemoryPresenter(nint window) : IPresenter
{
    SKBitmap? picture;

    public MemoryPresenter(SDL_Window* window) : this((nint)window) { }

    public string Name => "memory";

    public void Resize(int width, int height)
    {
        picture?.Dispose();
        picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
    }

    public void Show(Action<SKCanvas> draw)
    {
        if (picture == null) return;
        using (var canvas = new SKCanvas(picture)) draw(canvas);
        var into = SDL_GetWindowSurface((SDL_Window*)window);
        if (into == null) return;
        var from = SDL_CreateSurfaceFrom(
            picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetSurfaceBlendMode(from, SDL_BlendMode.SDL_BLENDMODE_NONE);
        SDL_BlitSurface(from, null, into, null);
        SDL_DestroySurface(from);
        SDL_UpdateWindowSurface((SDL_Window*)window);
    }

    public void Dispose() => picture?.Dispose();
}
