namespace Hollix.Desktop;

using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

public sealed class NoDisplayException(string reason) : Exception(reason);

/// <summary>
/// The window: reports what the player does, steps the engine 60 times a second and shows a picture when there is a new one.
/// While nothing happens it sleeps.
/// </summary>
public sealed unsafe class DesktopWindow : IDisposable
{
    const double LongestFrame = 0.25, ClosingLimit = 3, EndingLimit = 10;
    /// <summary>As long as music takes to fade out: cut off, it would click.</summary>
    const double LastNotes = 0.6;

    readonly Engine engine;
    readonly SDL_Window* window;
    readonly WindowPlace place;
    readonly IPresenter presenter;
    readonly WindowInput input;
    readonly MouseCursor cursor = new();
    readonly Speaker speaker = new();
    readonly Stopwatch clock = Stopwatch.StartNew();
    readonly Pace pace = new();
    readonly List<PosixSignalRegistration> signals = [];
    readonly uint wakeEvent;
    double closingSince = -1;
    volatile bool wasTold, mustEnd;

    /// <summary>Asked each frame after the player closed the window, until it says yes or time is up.</summary>
    public Func<bool> MayClose { get; set; } = () => true;
    /// <summary>Asked once the player has closed the window and it may close: true brings it back, to say what is still wrong.</summary>
    public Func<bool> HasToStay { get; set; } = () => false;
    /// <summary>After each new picture.</summary>
    public event Action? Shown;
    public string Drawing => presenter.Name;
    /// <summary>How many there were.</summary>
    public long Pictures { get; private set; }

    public DesktopWindow(Engine engine, string title, int width = 1280, int height = 720)
    {
        this.engine = engine;
        Renderer.IsLive = true;
        // The first brush of a program looks through all fonts of the computer. Meanwhile the window opens.
        Task.Run(() => new SKPaint().Dispose());
        var knownPlace = Task.Run(() => new WindowPlace(width, height));
        SDL_SetAppMetadata(App.ProductName, App.Version, App.Identifier);
        // Under X11 a press that is let go at once, as touchpads report a tap, would arrive twice: once more by way of this extension.
        SDL_SetHint("SDL_VIDEO_X11_XINPUT2"u8, "0"u8);
        // The press that brings the window forward counts, as under X11. On a Mac it does nothing else in any program.
        if (!OperatingSystem.IsMacOS()) SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoDisplayException(SDL_GetError() ?? "");
        XErrors.Survive();
        wakeEvent = SDL_RegisterEvents(1);
        place = knownPlace.GetAwaiter().GetResult();
        (var opened, presenter) = Open(title, place);
        window = (SDL_Window*)opened;
        XWindow.Watch(window);
        place.FitScreen(window);
        SDL_SetWindowMinimumSize(window, 640, 360);
        input = new WindowInput(window);
        Resize();
        FitPace();
        engine.Woken += Wake;
        Focus.Changed += FocusChanged;
        App.Clipboard = new SystemClipboard();
        Mixer.Device = speaker;
        foreach (var signal in (PosixSignal[])[PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP])
            signals.Add(PosixSignalRegistration.Create(signal, context =>
            {
                context.Cancel = true;
                wasTold = mustEnd = true;
                Wake();
                // Once a Wayland desktop is gone, the window library may never return: shutting down would wait for the game.
                Task.Delay(TimeSpan.FromSeconds(EndingLimit)).ContinueWith(_ => Environment.Exit(1));
            }));
    }

    /// <summary>
    /// With the graphics card when it can, else drawn in memory. COPPERKETTLE_DRAWING says otherwise: "memory"; "card", also where the
    /// processor has to imitate one, to see what players with a card see.
    /// </summary>
    static (nint Window, IPresenter Presenter) Open(string title, WindowPlace place)
    {
        const SDL_WindowFlags flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        var wish = Environment.GetEnvironmentVariable("COPPERKETTLE_DRAWING");
        if (wish == "card" || (wish != "memory" && GlPresenter.MayWork))
        {
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
            SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
            var withGl = place.Open(title, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            if (withGl != null)
            {
                if (GlPresenter.TryCreate(withGl, evenImitated: wish == "card") is { } gl) return ((nint)withGl, gl);
                SDL_DestroyWindow(withGl);
            }
        }
        // The finished picture is only copied: no graphics card, real or imitated, has to help. On macOS the window library can't copy without one.
        if (!OperatingSystem.IsMacOS()) SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        var plain = place.Open(title, flags);
        if (plain == null) throw new NoDisplayException(SDL_GetError() ?? "");
        return ((nint)plain, new MemoryPresenter(plain));
    }

    double Now => clock.Elapsed.TotalSeconds;

    /// <summary>Shows a finished picture before the game runs.</summary>
    public void Show(SKImage picture, SKRect place) => presenter.Show(picture, place);

    /// <summary>Shown by the system in its lists of windows.</summary>
    public void SetIcon(Sprite sprite)
    {
        using var picture = new SKBitmap(new SKImageInfo(128, 128, SKColorType.Bgra8888, SKAlphaType.Unpremul));
        using (var pixels = sprite.Picture(128, 128)) pixels.ReadPixels(picture.Info, picture.GetPixels());
        var surface = SDL_CreateSurfaceFrom(128, 128, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, picture.GetPixels(), picture.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>Another window of the game lies where this one was left.</summary>
    public void StepAside() => place.StepAside(window);

    public void Run()
    {
        place.Fill(window);
        XErrors.Lost = SaveAtOnce;
        WindowMessages.Hear(window, SaveAtOnce, GoOnWhileHeld);
        var last = Now;
        var begun = SDL_GetTicksNS();
        while (!IsOver())
        {
            input.WasBusy(begun);
            var isFrame = WaitForFrame();
            var now = Now;
            begun = SDL_GetTicksNS();
            if (isFrame) pace.Begin(now, closingSince >= 0 ? 0 : engine.IsPaused ? Pace.Hidden : engine.IsFocused ? 0 : Pace.Beside);
            engine.Step(Math.Min(LongestFrame, now - last));
            last = now;
            cursor.Follow();
            if (!isFrame || !engine.NeedsDraw || engine.IsPaused) continue;
            pace.Moved();
            presenter.Show(engine);
            Pictures++;
            Shown?.Invoke();
        }
        engine.Quit();
    }

    void GoOnWhileHeld()
    {
        Resize();
        engine.Step(1 / 60.0);
        presenter.Show(engine);
    }

    bool IsOver()
    {
        if (XWindow.IsGone) wasTold = mustEnd = true;
        if (closingSince >= 0)
        {
            if (Now - closingSince <= (MayClose() ? LastNotes : ClosingLimit)) return false;
            if (mustEnd || !HasToStay()) return true;
            (closingSince, wasTold) = (-1, false);
            engine.Stay();
            SDL_ShowWindow(window);
            engine.Pause(false);
            engine.Focus(true);
            return false;
        }
        if (!wasTold && !engine.WantsToQuit) return false;
        // The game learns it as when the player looks away: its moment to save. The player needn't watch that.
        closingSince = Now;
        engine.Focus(false);
        engine.Pause(true);
        // One that is gone would be waited for without end.
        if (XWindow.IsGone) return false;
        place.Keep(window);
        SDL_HideWindow(window);
        return false;
    }

    /// <summary>Without a window, and without asking the window library for anything.</summary>
    void SaveAtOnce()
    {
        // An answer that came meanwhile wakes the window library on its own thread, which meets the end, too.
        if (!MainThread.IsHere) Thread.Sleep(TimeSpan.FromSeconds(EndingLimit));
        engine.Woken -= Wake;
        var begun = Now;
        engine.Focus(false);
        engine.Pause(true);
        do
        {
            Thread.Sleep(10);
            engine.Step(0.01);
        }
        while (!MayClose() && Now - begun < ClosingLimit);
        engine.Quit();
    }

    /// <summary>False when the engine has to go on before the next frame is due.</summary>
    bool WaitForFrame()
    {
        SDL_Event e;
        for (var left = pace.Next - Now; left > 0; left = pace.Next - Now)
        {
            if (!SDL_WaitEventTimeout(&e, (int)Math.Ceiling(left * 1000))) continue;
            Handle(e);
            if (MainThread.Instance.HasAnswer) return false;
        }
        while (SDL_PollEvent(&e)) Handle(e);
        return true;
    }

    void Handle(in SDL_Event e)
    {
        pace.Wake(isPlaying: e.type != wakeEvent);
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
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
            case SDL_EventType.SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED:
                FitPace();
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
                // Keys and buttons that are down now will be let go elsewhere.
                Keys.ReleaseAll();
                Pointer.Cancel();
                engine.Focus(false);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED when !e.adevice.recording:
                speaker.OutputCame(e.adevice.which);
                break;
            case SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED when !e.adevice.recording:
                speaker.OutputWent(e.adevice.which);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when WindowInput.IsFullScreenKey(e.key):
                SDL_SetWindowFullscreen(window, (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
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
        SystemMemory.Fit(width, height);
        presenter.Resize(width, height);
        Screen.Resize(width, height, SDL_GetWindowPixelDensity(window));
        place.See(window);
        Engine.Invalidate();
    }

    void FitPace()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        pace.Fit(mode == null ? 0 : mode->refresh_rate);
    }

    void FocusChanged(Component? focused)
    {
        if (focused is not InputField)
        {
            SDL_StopTextInput(window);
            return;
        }
        // Writing aids open their lists beside the field.
        var density = SDL_GetWindowPixelDensity(window);
        var (low, high) = (focused.Rect.ToScreen(focused.Rect.Min) / density, focused.Rect.ToScreen(focused.Rect.Max) / density);
        var field = new SDL_Rect { x = (int)low.X, y = (int)(Screen.Height / density - high.Y), w = (int)(high.X - low.X), h = (int)(high.Y - low.Y) };
        SDL_SetTextInputArea(window, &field, 0);
        SDL_StartTextInput(window);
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
