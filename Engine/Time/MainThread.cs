namespace Hollix;

using System.Runtime.CompilerServices;

/// <summary>
/// The thread that runs the game. What is awaited on it continues on it, once a frame: work queued while the queue is
/// emptied runs in the next frame, so a loop that yields each turn never blocks.
/// </summary>
public sealed class MainThread : SynchronizationContext
{
    readonly Lock gate = new();
    List<(SendOrPostCallback Work, object? State)> queue = [];
    List<(SendOrPostCallback Work, object? State)> spare = [];

    public static MainThread Instance { get; private set; } = new();
    static int threadId;
    static SynchronizationContext? before;

    public static bool IsHere => Environment.CurrentManagedThreadId == threadId;

    internal static void Install()
    {
        if (Current is not MainThread) before = Current;
        Instance = new MainThread();
        threadId = Environment.CurrentManagedThreadId;
        SetSynchronizationContext(Instance);
    }

    /// <summary>
    /// Before every frame: a test runner puts a context of its own around this one, and would wait after the test for all
    /// that the game still awaits, which never comes without further frames.
    /// </summary>
    internal static void TakeOver()
    {
        if (Current != Instance) SetSynchronizationContext(Instance);
    }

    /// <summary>What the thread awaits after the game's end isn't the game's.</summary>
    internal static void Uninstall()
    {
        if (Current == Instance) SetSynchronizationContext(before);
        before = null;
    }

    /// <summary>Something came from elsewhere, such as a server's answer: whoever waits for it shouldn't wait for the next frame too.</summary>
    internal volatile bool HasAnswer;

    public override void Post(SendOrPostCallback work, object? state)
    {
        lock (gate) queue.Add((work, state));
        if (!IsHere) HasAnswer = true;
        Engine.Current?.WakeUp();
    }

    public override void Send(SendOrPostCallback work, object? state)
    {
        if (IsHere)
        {
            work(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try
            {
                work(state);
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
    }

    public static void Post(Action action) => Instance.Post(_ => action(), null);

    internal void Pump()
    {
        HasAnswer = false;
        List<(SendOrPostCallback Work, object? State)> now;
        lock (gate)
        {
            if (queue.Count == 0) return;
            now = queue;
            queue = spare;
        }
        foreach (var (work, state) in now) Guard.Run("MainThread", "awaited work", () => work(state));
        now.Clear();
        spare = now;
    }

    /// <summary>await MainThread.NextFrame() goes on in the next frame.</summary>
    public static FrameAwaitable NextFrame() => default;

    public readonly struct FrameAwaitable : INotifyCompletion
    {
        public FrameAwaitable GetAwaiter() => this;
        public bool IsCompleted => false;

        public void OnCompleted(Action continuation)
        {
            var frame = FrameTime.Frame;
            Post(GoOn);

            // This frame's awaited work may be still to come.
            void GoOn()
            {
                if (FrameTime.Frame == frame) Post(GoOn);
                else continuation();
            }
        }

        public void GetResult() { }
    }
}
