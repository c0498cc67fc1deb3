namespace CopperKettle.Workbench;

using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>The least program with the same two libraries: a window with a picture in it.</summary>
static unsafe class BareWindow
{
    public static void ShowOnce(Action shown)
    {
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        var window = SDL_CreateWindow("bare", 1280, 720, 0);
        using var picture = new SKBitmap(new SKImageInfo(1280, 720, SKColorType.Bgra8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(picture))
        using (var paint = new SKPaint { IsAntialias = true, Color = SKColors.Orange })
        {
            canvas.Clear(SKColors.Black);
            canvas.DrawCircle(640, 360, 200, paint);
        }
        var from = SDL_CreateSurfaceFrom(1280, 720, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_BlitSurface(from, null, SDL_GetWindowSurface(window), null);
        SDL_UpdateWindowSurface(window);
        shown();
        SDL_DestroySurface(from);
        SDL_Quit();
    }
}
