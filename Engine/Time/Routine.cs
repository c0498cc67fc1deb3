namespace Hollix;

using System.Collections;

/// <summary>
/// A sequence of steps that belongs to a component. A step may yield null (next frame), a <see cref="Wait"/>, another
/// sequence, a running routine or a task; the routine goes on when that is over.
/// </summary>
public sealed class Routine
{
    static readonly List<Routine> running = [];

    readonly Component owner;
    readonly Stack<IEnumerator> steps = new();
    readonly Action advance;
    Func<bool>? blockedUntil;
    /// <summary>The other routine that it waits for.</summary>
    Routine? awaited;
    bool isStepping;

    internal Routine(Component owner, IEnumerator first)
    {
        (this.owner, advance) = (owner, AdvanceSteps);
        steps.Push(first);
    }

    public bool IsDone { get; private set; }

    internal static void Start(Routine routine)
    {
        running.Add(routine);
        routine.Advance();
    }

    internal static void StepAll()
    {
        foreach (var routine in running.ToArray())
            if (!routine.IsDone) routine.Advance();
        // Who waited for one that ended just now goes on without losing a frame.
        while (running.Find(r => r is { IsDone: false, awaited.IsDone: true }) is { } next) next.Advance();
        running.RemoveAll(r => r.IsDone);
    }

    internal static void Reset() => running.Clear();

    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        owner.Forget(this);
        if (!isStepping) CleanUp();
    }

    void CleanUp()
    {
        foreach (var sequence in steps)
            if (sequence is IDisposable open) Guard.Run(owner, "routine", open.Dispose);
        steps.Clear();
    }

    void Advance()
    {
        isStepping = true;
        var isSound = Guard.Run(owner, "routine", advance);
        isStepping = false;
        if (!isSound) Stop();
        // A step that stops its own routine, by hiding the object for one, still runs to its end with all its variables.
        if (IsDone) CleanUp();
    }

    void AdvanceSteps()
    {
        if (blockedUntil is { } ready)
        {
            if (!ready()) return;
            (blockedUntil, awaited) = (null, null);
        }
        while (!IsDone)
        {
            var current = steps.Peek();
            if (!current.MoveNext())
            {
                if (IsDone) return;
                steps.Pop();
                if (steps.Count > 0) continue;
                Stop();
                return;
            }
            switch (current.Current)
            {
                case null:
                    return;
                case IEnumerator inner:
                    steps.Push(inner);
                    continue;
                case Wait wait:
                    blockedUntil = wait.Begin();
                    return;
                case Routine { IsDone: true }:
                    return;
                case Routine other:
                    (blockedUntil, awaited) = (() => other.IsDone, other);
                    return;
                case Task task:
                    blockedUntil = () => IsOver(task);
                    return;
                case var unknown:
                    throw new InvalidOperationException($"A routine can't wait for a {unknown.GetType().Name}.");
            }
        }
    }

    /// <summary>Nobody else would hear of its failure; the routine goes on and may look for itself.</summary>
    bool IsOver(Task task)
    {
        if (task.Exception?.InnerException is { } error) Log.Exception($"[{owner.GetType().Name}] awaited in a routine", error);
        return task.IsCompleted;
    }
}

/// <summary>What a routine can wait for.</summary>
public sealed class Wait
{
    readonly Func<Func<bool>> begin;
    Wait(Func<Func<bool>> begin) => this.begin = begin;
    internal Func<bool> Begin() => begin();

    public static Wait Seconds(double seconds) => new(() =>
    {
        var end = FrameTime.Now + seconds;
        return () => FrameTime.Now >= end - 1e-9;
    });

    /// <summary>Not slowed by the time scale.</summary>
    public static Wait RealSeconds(double seconds) => new(() =>
    {
        var end = FrameTime.UnscaledNow + seconds;
        return () => FrameTime.UnscaledNow >= end - 1e-9;
    });

    public static Wait Until(Func<bool> condition) => new(() => condition);
}
