namespace Hollix.Desktop;

using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

public sealed class NoDisplayException(string reason) : Exception(reason);

/// <summary>
/// The window: reports what the player does, steps the engine 60 times a second and shows a picture when there is a new one.
/// While nothing happens it sleeps.
/// </summary>
public sealed unsafe class DesktopWindow : IDisposable
{
    const double Frame = 1 / 60.0, IdleAfter = 0.5, IdleFrame = 1 / 20.0, LongestFrame = 0.25, ClosingLimit = 3;

    readonly Engine engine;
    readonly SDL_Window* window;
    readonly IPresenter presenter;
    readonly WindowInput input;
    readonly MouseCursor cursor = new();
    readonly Speaker speaker = new();
    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly List<PosixSignalRegistration> signals = [];
    readonly uint wakeEvent;
    double closingSince = -1;
    volatile bool wasTold;
    bool isFullScreen;

    /// <summary>Asked each frame after the player closed the window, until it says yes or time is up.</summary>
    public Func<bool> MayClose { get; set; } = () => true;
    /// <summary>After each new picture.</summary>
    public event Action? Shown;
    public string Drawing => presenter.Name;

    public DesktopWindow(Engine engine, string title, int width = 1280, int height = 720)
    {
        this.engine = engine;
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoDisplayException(SDL_GetError() ?? "");
        wakeEvent = SDL_RegisterEvents(1);
        (var opened, presenter) = Open(title, width, height);
        window = (SDL_Window*)opened;
        SDL_SetWindowMinimumSize(window, 640, 360);
        input = new WindowInput(window);
        Resize();
        engine.Woken += Wake;
        Focus.Changed += FocusChanged;
        App.Clipboard = new SystemClipboard();
        Mixer.Device = speaker;
        foreach (var signal in (PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP])
            signals.Add(PosixSignalRegistration.Create(signal, context =>
            {
                context.Cancel = true;
                wasTold = true;
                Wake();
            }));
    }

    /// <summary>With the graphics card when it can, else drawn in memory.</summary>
    static (nint Window, IPresenter Presenter) Open(string title, int width, int height)
    {
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (Environment.GetEnvironmentVariable("COPPERKETTLE_DRAWING") != "memory")
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
            var withGl = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (withGl != null)
            {
                if (GlPresenter.TryCreate(withGl) is { } gl) return ((nint)withGl, gl);
                SDL_DestroyWindow(withGl);
            }
        }
        var plain = SDL_CreateWindow(title, width, height, flags);
        if (plain == null) throw new NoDisplayException(SDL_GetError() ?? "");
        return ((nint)plain, new MemoryPresenter(plain));
    }

    public void Run()
    {
        var last = clock.Elapsed.TotalSeconds;
        var active = last;
        while (true)
        {
            var now = clock.Elapsed.TotalSeconds;
            var frame = now - active > IdleAfter ? IdleFrame : Frame;
            WaitUntil(last + frame);
            now = clock.Elapsed.TotalSeconds;
            engine.Step(Math.Min(LongestFrame, now - last));
            last = now;
            cursor.Follow();
            if (engine.NeedsDraw && !engine.IsPaused)
            {
                active = now;
                presenter.Show(engine.Draw);
                Shown?.Invoke();
            }
            if (IsOver(now)) break;
        }
        engine.Quit();
    }

    bool IsOver(double now)
    {
        if (closingSince < 0)
        {
            if (!wasTold && !engine.WantsToQuit) return false;
            // The game learns it as when the player looks away: its moment to save.
            closingSince = now;
            engine.Focus(false);
            engine.Pause(true);
            return false;
        }
        return MayClose() || now - closingSince > ClosingLimit;
    }

    void WaitUntil(double time)
    {
        SDL_Event e;
        while (true)
        {
            var left = (int)Math.Ceiling((time - clock.Elapsed.TotalSeconds) * 1000);
            if (left <= 0)
            {
                while (SDL_PollEvent(&e)) Handle(e);
                return;
            }
            if (!SDL_WaitEventTimeout(&e, left)) continue;
            do Handle(e);
            while (SDL_PollEvent(&e));
            // What the player does is answered in the next frame, however deep the sleep was.
            time = Math.Min(time, clock.Elapsed.TotalSeconds + Frame);
        }
    }

    void Handle(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                wasTold = true;
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED:
                Resize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                Engine.Invalidate();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                engine.Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                if (closingSince < 0) engine.Pause(false);
                Engine.Invalidate();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                if (closingSince < 0) engine.Focus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                // The keys that are down now will be let go elsewhere.
                Keys.ReleaseAll();
                engine.Focus(false);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when WindowInput.IsFullScreenKey(e.key):
                isFullScreen = !isFullScreen;
                SDL_SetWindowFullscreen(window, isFullScreen);
                break;
            default:
                input.Handle(e);
                break;
        }
    }

    void Resize()
    {
        int width, height;
        if (!SDL_GetWindowSizeInPixels(window, &width, &height)) return;
        presenter.Resize(width, height);
        Screen.Resize(width, height, SDL_GetWindowPixelDensity(window));
        Engine.Invalidate();
    }

    void FocusChanged(Component? focused)
    {
        if (focused is InputField) SDL_StartTextInput(window);
        else SDL_StopTextInput(window);
    }

    void Wake()
    {
        SDL_Event e = default;
        e.type = wakeEvent;
        SDL_PushEvent(&e);
    }

    public void Dispose()
    {
        engine.Woken -= Wake;
        Focus.Changed -= FocusChanged;
        foreach (var signal in signals) signal.Dispose();
        cursor.Dispose();
        Mixer.Device = null;
        speaker.Dispose();
        presenter.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }
}
