namespace Hollix;

using SkiaSharp;

/// <summary>
/// The loop as a plain object. The window steps it 60 times a second, a test as often as it likes; nothing in the game can
/// tell which. One frame: scene switch if asked for, input, start hooks, frame hooks, routines and awaited work, tweens,
/// after-frame hooks, layout. Drawing follows only when something changed.
/// </summary>
public sealed class Engine : IDisposable
{
    public static Engine? Current { get; private set; }

    bool needsDraw = true;
    bool wantsToQuit;

    /// <summary>Run once each: before the first scene is built, and after it has loaded.</summary>
    public static List<Action> BeforeFirstScene { get; } = [];
    public static List<Action> AfterFirstScene { get; } = [];

    public Engine()
    {
        Current?.Dispose();
        Current = this;
        Scenes.Reset();
        FrameTime.Reset();
        MainThread.Install();
    }

    public bool IsPaused { get; private set; }
    public bool IsFocused { get; private set; } = true;
    /// <summary>Set while the program ends: nothing new is created any more.</summary>
    public static bool IsQuitting { get; private set; }
    /// <summary>The game asked to end; the host lets it save first.</summary>
    public bool WantsToQuit => wantsToQuit;
    public bool NeedsDraw => needsDraw;

    /// <summary>Something on the screen changed, nobody knows where: all of it is drawn again.</summary>
    public static void Invalidate()
    {
        UnexplainedChanges++;
        Touch();
    }

    /// <summary>Something changed that is seen by comparing: a place, a size, an order, or a graphic that says so itself.</summary>
    internal static void Touch()
    {
        Changes++;
        if (Current is { } engine) engine.needsDraw = true;
    }

    internal static long UnexplainedChanges { get; private set; }

    /// <summary>Counts them, for whoever looks only when there is something new.</summary>
    internal static long Changes { get; private set; }

    /// <summary>Called from any thread when work for the main thread arrives; the window stops sleeping.</summary>
    public event Action? Woken;
    internal void WakeUp() => Woken?.Invoke();

    public void Start(string firstScene)
    {
        foreach (var hook in BeforeFirstScene) Guard.Run("Engine", "before the first scene", hook);
        Scenes.Load(firstScene);
        Scenes.SwitchIfWanted();
        foreach (var hook in AfterFirstScene) Guard.Run("Engine", "after the first scene", hook);
    }

    public void Step(double seconds)
    {
        MainThread.TakeOver();
        Scenes.SwitchIfWanted();
        FrameTime.Advance(seconds);
        Pointer.Step();
        Keys.Step();
        Scenes.FrameList.RunStarts();
        Scenes.FrameList.RunFrames();
        Routine.StepAll();
        DelayedCalls.Step();
        MainThread.Instance.Pump();
        Tweens.Step();
        Scenes.FrameList.RunAfterFrames();
        Layout.Run();
        FocusRing.Follow();
    }

    public void Draw(SKCanvas canvas)
    {
        needsDraw = false;
        Renderer.Draw(canvas);
    }

    /// <summary>Draws only what changed since this picture was drawn last, onto the same pixels. The answer says where.</summary>
    public IReadOnlyList<SKRectI> Draw(SKCanvas canvas, ScreenPicture picture)
    {
        needsDraw = false;
        return Renderer.Draw(canvas, picture);
    }

    /// <summary>A minimised or hidden window pauses the game.</summary>
    public void Pause(bool paused)
    {
        if (IsPaused == paused) return;
        IsPaused = paused;
        Mixer.Pause(paused);
        foreach (var component in Scenes.FrameList.Awake) component.RunPaused(paused);
    }

    public void Focus(bool focused)
    {
        if (IsFocused == focused) return;
        IsFocused = focused;
        foreach (var component in Scenes.FrameList.Awake) component.RunFocused(focused);
    }

    internal void AskToQuit() => wantsToQuit = true;
    /// <summary>The player went, and had to be called back.</summary>
    public void Stay() => wantsToQuit = false;

    /// <summary>The last thing the game hears.</summary>
    public void Quit()
    {
        if (IsQuitting) return;
        foreach (var component in Scenes.FrameList.Awake) component.RunQuitting();
        IsQuitting = true;
    }

    public void Dispose()
    {
        if (Current != this) return;
        IsQuitting = true;
        Scenes.Reset();
        Routine.Reset();
        DelayedCalls.Reset();
        Tweens.Reset();
        Layout.Reset();
        Pointer.Reset();
        Keys.Reset();
        Hollix.Focus.Reset();
        Receivers.Reset();
        Screen.Reset();
        Mixer.Reset();
        Web.Reset();
        RemoteContent.Reset();
        Preferences.Reset();
        Log.Reset();
        Renderer.Reset();
        BeforeFirstScene.Clear();
        AfterFirstScene.Clear();
        MainThread.Uninstall();
        Current = null;
        IsQuitting = false;
    }
}
