namespace Hollix;

public enum LoopKind
{
    Restart,
    /// <summary>Back and forth.</summary>
    Yoyo,
    /// <summary>Each round goes on from the end of the last.</summary>
    Incremental,
}

/// <summary>
/// Changes something over time. It starts at once (or after its delay), from the value found then, and ends with its target's
/// life. How fast it goes is set right after it is made: <c>window.TweenScale(1, 0.24f).Ease(Ease.OutBack)</c>.
/// </summary>
public class Tween
{
    readonly object? target;
    readonly Func<Action<float>>? begin;
    readonly long madeIn = FrameTime.Frame;
    Action<float>? write;
    Action? updated, completed, ended;
    object? owner;
    Ease ease;
    LoopKind loopKind;
    int loops = 1;
    float delay;
    double time;
    int roundShown;
    bool isRealTime, isArrival, isDone;

    /// <param name="begin">Reads where it starts and answers what shows a progress from 0 to 1.</param>
    public Tween(object? target, float seconds, Func<Action<float>> begin) : this(target, seconds, Hollix.Ease.OutQuad) => this.begin = begin;

    private protected Tween(object? target, float seconds, Ease ease)
    {
        (this.target, Duration, this.ease) = (target, Math.Max(0, seconds), ease);
        Tweens.Add(this);
    }

    /// <summary>Seconds of one round.</summary>
    public float Duration { get; private protected set; }
    /// <summary>Neither over nor killed.</summary>
    public bool IsActive { get; private set; } = true;
    public bool IsEndless => loops < 0;

    internal float Length => IsEndless ? float.PositiveInfinity : delay + Duration * loops;
    internal bool WasMadeNow => madeIn == FrameTime.Frame;

    public static Tween Float(object? target, float from, float to, float seconds, Action<float> set) =>
        new(target, seconds, () => t => set(from + (to - from) * t));

    /// <summary>A whole number that counts to another one.</summary>
    public static Tween Count(object? target, long from, long to, float seconds, Action<long> set) =>
        new(target, seconds, () => t => set(t >= 1 ? to : from + (long)Math.Round((to - from) * (double)t)));

    // ---- settings

    public Tween Ease(Ease value) => With(() => ease = value);
    public Tween Delay(float seconds) => With(() => delay = Math.Max(0, seconds));
    /// <summary>-1 goes on for ever.</summary>
    public Tween Loops(int count, LoopKind kind = LoopKind.Restart) => With(() => (loops, loopKind) = (count == 0 ? 1 : count, kind));
    /// <summary>Not slowed by the game's time scale.</summary>
    public Tween RealTime() => With(() => isRealTime = true);
    /// <summary>It brings something in. The frame in which that opens often takes long, and would be missing from its way.</summary>
    internal Tween Arrival() => With(() => isArrival = true);
    /// <summary>It also ends with this object's or component's life.</summary>
    public Tween OwnedBy(object life) => With(() => owner = life);
    public Tween OnUpdate(Action action) => With(() => updated += action);
    public Tween OnComplete(Action action) => With(() => completed += action);
    /// <summary>However it ends.</summary>
    public Tween OnEnd(Action action) => With(() => ended += action);

    Tween With(Action set)
    {
        set();
        return this;
    }

    // ---- the end

    /// <summary>Stops where it is.</summary>
    public void Kill()
    {
        if (!IsActive) return;
        IsActive = false;
        WhenEnded();
        if (ended != null) Guard.Run("Tween", "end", ended);
    }

    /// <summary>Jumps to its end; one without an end stops where it is.</summary>
    public void Complete()
    {
        if (!IsActive) return;
        if (!IsEndless) Seek(Length);
        Kill();
    }

    /// <summary>Ends all that animate this object, and all that it owns.</summary>
    public static void KillAll(object target, bool complete = false)
    {
        foreach (var tween in Tweens.Of(target))
            if (complete) tween.Complete();
            else tween.Kill();
    }

    public static bool IsAnimated(object target) => Tweens.Of(target).Length > 0;

    internal bool HasTarget => target != null;
    /// <summary>What it animates, or lives by, is destroyed.</summary>
    internal virtual bool IsOrphan => IsGone(target) || IsGone(owner);

    /// <summary>An object is animated by what moves, colours or fades it; an owner has a hand in all it owns.</summary>
    internal virtual bool Animates(object what) => ReferenceEquals(target, what) || ReferenceEquals(owner, what) || (what is SceneObject && what == target switch
    {
        Transform at => at.Object,
        Graphic or OpacityGroup => ((Component)target).Object,
        _ => null,
    });

    // ---- time

    internal void Step()
    {
        if (IsOrphan)
        {
            Kill();
            return;
        }
        if (!isArrival || madeIn != FrameTime.Frame - 1) time += isRealTime ? FrameTime.UnscaledDelta : FrameTime.Delta;
        Seek(time);
        if (IsActive && time >= Length) Kill();
    }

    /// <summary>Shows a moment, also an earlier one.</summary>
    internal void Seek(double at)
    {
        try
        {
            ShowAt(at);
        }
        catch (Exception error)
        {
            Log.Exception("[Tween] update", error);
            Kill();
            return;
        }
        var isOver = at >= Length - 1e-6;
        // Known before it is told: who hears it may ask for the end once more.
        var isNews = isOver && !isDone;
        isDone = isOver;
        if (isNews && completed != null) Guard.Run("Tween", "completion", completed);
    }

    void ShowAt(double at)
    {
        at -= delay;
        if (at < 0 && !HasBegun) return;
        var round = Duration <= 0 ? Math.Max(0, loops - 1) : (int)Math.Clamp(at / Duration, 0, loops < 0 ? int.MaxValue : loops - 1);
        var part = Duration <= 0 ? 1 : (float)Math.Clamp(at / Duration - round, 0, 1);
        if (loopKind == LoopKind.Restart && round > roundShown) Show(1);
        roundShown = round;
        if (loopKind == LoopKind.Yoyo && round % 2 == 1) part = 1 - part;
        var progress = ease.At(part);
        Show(loopKind == LoopKind.Incremental ? progress + round : progress);
        updated?.Invoke();
    }

    private protected virtual void WhenEnded() { }
    private protected virtual bool HasBegun => write != null;
    private protected virtual void Show(float progress) => (write ??= begin!())(progress);

    static bool IsGone(object? life) =>
        life is Component { IsAlive: false } or SceneObject { IsAlive: false } or Transform { Object.IsAlive: false };
}

/// <summary>Those that run on their own.</summary>
static class Tweens
{
    static readonly List<Tween> running = [];

    public static void Add(Tween tween) => running.Add(tween);
    /// <summary>A sequence moves it from now on.</summary>
    public static void Remove(Tween tween) => running.Remove(tween);
    public static Tween[] Of(object target) => [.. running.Where(t => t.IsActive && t.Animates(target))];

    public static void Step()
    {
        // One made in this frame has all its time before it.
        for (int i = 0, count = running.Count; i < count && i < running.Count; i++)
            if (running[i] is { IsActive: true, WasMadeNow: false } tween) tween.Step();
        running.RemoveAll(t => !t.IsActive);
    }

    public static void Reset() => running.Clear();
}
