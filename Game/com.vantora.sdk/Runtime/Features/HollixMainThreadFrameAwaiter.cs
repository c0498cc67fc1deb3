/*
 * Turns "wait some frames" into a task that any thread can ask for. A request is handed to the
 * main thread, where a component on a persistent scene object queues it and counts frames. Only
 * the request at the head is counted, and its task completes when its count is reached.
 */
namespace Vantora.Runtime;

using Hollix;

/// <summary>Tasks that complete after a number of frames. They are served one after another, not side by side.</summary>
public static class HollixMainThreadFrameAwaiter
{
    public static Task DelayFramesAsync(int frameCount)
    {
        if (frameCount <= 0)
            return Task.CompletedTask;

        // Completion happens inside EachFrame; this option keeps the awaiting code from running
        // within that call.
        var source = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        HollixMainThreadDispatcher.Invoke(() => EnsureHostOnMainThread().Schedule(frameCount, source.SetResult));
        return source.Task;
    }

    static FrameAwaiterHost EnsureHostOnMainThread()
    {
        if (FrameAwaiterHost.Instance is { IsAlive: true } host)
            return host;
        return Scenes.Persistent.Add(new SceneObject(nameof(HollixMainThreadFrameAwaiter))).Add<FrameAwaiterHost>();
    }

    sealed class FrameAwaiterHost : Component
    {
        readonly Queue<(int FrameCount, Action OnComplete)> _pending = [];
        int _framesPassed;

        public static FrameAwaiterHost? Instance { get; private set; }

        public void Schedule(int frameCount, Action onComplete) => _pending.Enqueue((frameCount, onComplete));

        protected override void WhenCreated() => Instance = this;

        protected override void EachFrame()
        {
            // The count starts when a request reaches the head: requests for 2 and 3 frames queued
            // together finish on frames 2 and 5. An empty queue leaves the counter untouched.
            if (!_pending.TryPeek(out var request) || ++_framesPassed < request.FrameCount)
                return;
            _pending.Dequeue();
            _framesPassed = 0;
            request.OnComplete();
        }

        protected override void WhenDestroyed()
        {
            // A host that has since been replaced must not erase its successor.
            if (Instance == this)
                Instance = null;
        }
    }
}
