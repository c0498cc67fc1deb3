namespace Hollix.Desktop;

using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

/// <summary>Draws with the graphics card.</summary>
sealed unsafe class GlPresenter : IPresenter
{
    const uint Rgba8 = 0x8058, RendererName = 0x1F01;
    const long UsualMemory = 256L << 20;
    static readonly string[] imitations = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "Software", "GDI Generic", "Basic Render"];

    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GRContext skia;
    GRBackendRenderTarget? target;
    SKSurface? surface;
    long? holdsSince;

    GlPresenter(SDL_Window* window, SDL_GLContextState* context, GRContext skia)
    {
        this.window = window;
        this.context = context;
        this.skia = skia;
    }

    public string Name => "OpenGL";

    /// <summary>Without any graphics device, loading a driver to find that out takes longer than the rest of the start.</summary>
    public static bool MayWork => !OperatingSystem.IsLinux() || ((string[])["/dev/dri", "/dev/dxg", "/dev/nvidiactl"]).Any(Path.Exists);

    /// <param name="evenImitated">Also with a driver that only imitates a graphics card; drawing in memory is quicker than that.</param>
    public static GlPresenter? TryCreate(SDL_Window* window, bool evenImitated)
    {
        var context = SDL_GL_CreateContext(window);
        if (context == null) return null;
        SDL_GL_SetSwapInterval(1);
        if (evenImitated || !IsImitated())
        {
            // Skia finds the functions by itself where GLX, WGL or macOS made the context, not where EGL did: under Wayland.
            using var functions = GRGlInterface.Create() ?? GRGlInterface.Create(name => SDL_GL_GetProcAddress(name));
            if (functions != null && GRContext.CreateGl(functions) is { } skia) return new GlPresenter(window, context, skia);
        }
        SDL_GL_DestroyContext(context);
        return null;
    }

    static bool IsImitated()
    {
        var getString = (delegate* unmanaged<uint, byte*>)SDL_GL_GetProcAddress("glGetString"u8);
        var card = getString == null ? null : Marshal.PtrToStringUTF8((nint)getString(RendererName));
        return card == null || imitations.Any(name => card.Contains(name, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>For the pictures that the game keeps, and as much again for what is painted there: what has no room is sent again and again.</summary>
    public static void MakeRoom(GRContext skia, int width, int height) =>
        skia.SetResourceCacheLimit(Math.Max(UsualMemory, 2 * SpriteMemory.BudgetAt(width, height)));

    public void Resize(int width, int height)
    {
        MakeRoom(skia, width, height);
        surface?.Dispose();
        target?.Dispose();
        target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
        surface = SKSurface.Create(skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    public void Show(Engine engine) => Show(engine.Draw);

    public void Show(SKImage picture, SKRect place) => Show(canvas =>
    {
        canvas.Clear(Renderer.Ground);
        canvas.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear));
    });

    void Show(Action<SKCanvas> draw)
    {
        if (surface == null) return;
        draw(surface.Canvas);
        surface.Canvas.Flush();
        skia.Flush();
        if (!Renderer.LacksGround) holdsSince = null;
        else if (Stopwatch.GetElapsedTime(holdsSince ??= Stopwatch.GetTimestamp()) < IPresenter.LongestHold) return;
        SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        surface?.Dispose();
        target?.Dispose();
        skia.Dispose();
        SDL_GL_DestroyContext(context);
    }
}
