namespace Hollix;

/// <summary>An operation of a component that runs later, once or again and again, until cancelled.</summary>
public sealed class DelayedCall
{
    internal Component Owner = null!;
    internal double Due, Every;
    internal readonly long MadeIn = FrameTime.Frame;
    internal Action Action = null!;

    public bool IsPending { get; internal set; } = true;
    public void Cancel() => IsPending = false;
}

static class DelayedCalls
{
    static readonly List<DelayedCall> pending = [];

    public static DelayedCall Add(Component owner, double seconds, double every, Action action)
    {
        var call = new DelayedCall { Owner = owner, Due = FrameTime.Now + seconds, Every = every, Action = action, IsPending = owner.IsAlive };
        if (call.IsPending) pending.Add(call);
        return call;
    }

    public static void CancelAll(Component owner)
    {
        foreach (var call in pending)
            if (call.Owner == owner) call.Cancel();
    }

    public static void Cancel(Component owner, Action action)
    {
        foreach (var call in pending)
            if (call.Owner == owner && call.Action == action) call.Cancel();
    }

    /// <summary>Runs what is due; calls added in this frame wait for a later one.</summary>
    public static void Step()
    {
        if (pending.Count == 0) return;
        foreach (var call in pending.ToArray())
        {
            if (!call.IsPending || call.MadeIn == FrameTime.Frame || call.Due > FrameTime.Now + 1e-9) continue;
            if (call.Every > 0) call.Due += call.Every;
            else call.IsPending = false;
            Guard.Run(call.Owner, "delayed call", call.Action);
        }
        pending.RemoveAll(c => !c.IsPending);
    }

    public static void Reset() => pending.Clear();
}
