namespace CopperKettle.Workbench;

using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>OpenGL without a window. Where nothing but the processor can run it, it counts as a graphics card all the same.</summary>
sealed unsafe class PaintingCard : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* gl;
    readonly GRContext context;

    public PaintingCard(int width, int height)
    {
        // Needs no screen either.
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw Failure();
        window = SDL_CreateWindow("card", 64, 64, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        gl = SDL_GL_CreateContext(window);
        if (gl == null) throw Failure();
        using var functions = GRGlInterface.Create(name => SDL_GL_GetProcAddress(name));
        context = GRContext.CreateGl(functions) ?? throw Failure();
        Surface = SKSurface.Create(context, true, new SKImageInfo(width, height)) ?? throw Failure();
    }

    public SKSurface Surface { get; }

    static InvalidOperationException Failure() => new($"OpenGL can't be used: {SDL_GetError()}");

    public void Dispose()
    {
        Surface.Dispose();
        context.Dispose();
        SDL_GL_DestroyContext(gl);
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
