namespace Hollix;

using System.Collections;

/// <summary>
/// Behaviour of a scene object. Hooks run in this order: created (once, when the object is first active), enabled,
/// started (before the first frame), each frame, after the frame, disabled, destroyed. An error in a hook is logged
/// and the game goes on.
/// </summary>
public abstract class Component
{
    static long lastNumber;

    internal bool IsCreated, IsStarted, IsAwake, IsDestroyed;
    /// <summary>Counts components in the order they came to life; frame hooks run in it.</summary>
    internal readonly long Number = Interlocked.Increment(ref lastNumber);
    bool enabled = true;
    List<Routine>? routines;

    public SceneObject Object { get; internal set; } = null!;
    public Transform Transform => Object.Transform;
    public RectTransform Rect => Object.Rect;

    /// <summary>False once this component or its object is destroyed; a reference to it stays usable.</summary>
    public bool IsAlive => !IsDestroyed && Object is { IsAlive: true };

    /// <summary>A component can be switched off alone; its object goes on.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Engine.Touch();
            if (Object is not { Active: true } || !IsCreated) return;
            if (value) Awaken();
            else FallAsleep();
        }
    }

    // ---- hooks

    protected virtual void WhenCreated() { }
    protected virtual void WhenEnabled() { }
    protected virtual void WhenStarted() { }
    protected virtual void EachFrame() { }
    protected virtual void AfterFrame() { }
    protected virtual void WhenDisabled() { }
    protected virtual void WhenDestroyed() { }
    /// <summary>The rectangle of this object got another size.</summary>
    protected virtual void WhenResized() { }
    /// <summary>Minimised or hidden window, and back.</summary>
    protected virtual void WhenPaused(bool paused) { }
    protected virtual void WhenFocused(bool focused) { }
    protected virtual void WhenQuitting() { }

    internal System.Numerics.Vector2 SizeSeen;
    internal System.Numerics.Vector2 SizeNow => Object.Transform is RectTransform rect ? rect.Size : default;

    internal void Awaken()
    {
        if (IsDestroyed) return;
        if (!IsCreated)
        {
            IsCreated = true;
            Guard.Run(this, "created", WhenCreated);
        }
        if (IsDestroyed || !enabled || IsAwake || !Object.Active) return;
        IsAwake = true;
        Scenes.FrameList.Add(this);
        Guard.Run(this, "enabled", WhenEnabled);
    }

    internal void FallAsleep()
    {
        if (!IsAwake) return;
        IsAwake = false;
        Scenes.FrameList.Remove(this);
        Guard.Run(this, "disabled", WhenDisabled);
    }

    internal void EndOfLife()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        StopRoutines();
        DelayedCalls.CancelAll(this);
        if (IsCreated) Guard.Run(this, "destroyed", WhenDestroyed);
    }

    internal void RunStart()
    {
        IsStarted = true;
        Guard.Run(this, "started", WhenStarted);
    }

    internal void RunFrame() => Guard.Run(this, "frame", EachFrame);
    internal void RunAfterFrame() => Guard.Run(this, "after frame", AfterFrame);
    internal void RunResized() => Guard.Run(this, "resized", WhenResized);
    internal void RunPaused(bool paused) => Guard.Run(this, "paused", () => WhenPaused(paused));
    internal void RunFocused(bool focused) => Guard.Run(this, "focused", () => WhenFocused(focused));
    internal void RunQuitting() => Guard.Run(this, "quitting", WhenQuitting);

    /// <summary>Removes only this component; its object stays.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        FallAsleep();
        EndOfLife();
        Object.Remove(this);
        Engine.Touch();
    }

    // ---- time

    /// <summary>
    /// Runs a routine: its first step at once, then one step a frame. It ends for good when the object is deactivated or
    /// destroyed. On an inactive object nothing starts. What a step may yield stands at <see cref="Wait"/>.
    /// </summary>
    public Routine Run(IEnumerator steps)
    {
        var routine = new Routine(this, steps);
        if (Object is not { Active: true } || IsDestroyed)
        {
            routine.Stop();
            Log.Warning($"[{GetType().Name}] A routine can't start on the inactive object '{Object?.Path}'.");
            return routine;
        }
        (routines ??= []).Add(routine);
        Routine.Start(routine);
        return routine;
    }

    public void StopRoutines()
    {
        if (routines == null) return;
        foreach (var routine in routines.ToArray()) routine.Stop();
        routines.Clear();
    }

    internal void Forget(Routine routine) => routines?.Remove(routine);

    /// <summary>Calls an operation later, also while the object is hidden; never after its destruction.</summary>
    public DelayedCall After(double seconds, Action action) => DelayedCalls.Add(this, seconds, 0, action);

    public DelayedCall Repeat(double first, double every, Action action) => DelayedCalls.Add(this, first, every, action);

    public void CancelCalls() => DelayedCalls.CancelAll(this);
    public void CancelCall(Action action) => DelayedCalls.Cancel(this, action);

    // ---- neighbours

    public T? Get<T>() where T : class => Object.Get<T>();
    public T Require<T>() where T : class => Object.Require<T>();

    public override string ToString() => $"{GetType().Name} on {Object?.Path}";
}

/// <summary>
/// A field that the template fills and that a copy of the object keeps. Public fields are authored by themselves.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>An authored field that a template may leave empty. A nullable type says the same.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OptionalAttribute : Attribute;

/// <summary>Lower numbers start first; the usual number is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StartOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
