namespace Vantora.Runtime;

/// <summary>
/// Runs work that touches the engine on the engine's main thread, whichever thread asks for it. It knows that thread
/// from the first call made on it.
/// </summary>
public static class HollixMainThreadDispatcher
{
    static readonly Lock s_gate = new();
    static SynchronizationContext? s_context;
    static int s_mainThreadId;

    /// <summary>Remembers the calling thread, if it has a context to post to: of the engine's threads only the main one has.</summary>
    public static void CaptureCurrentContext()
    {
        if (SynchronizationContext.Current is not { } context)
            return;
        lock (s_gate)
            (s_context, s_mainThreadId) = (context, Environment.CurrentManagedThreadId);
    }

    /// <summary>Runs the action and answers its value; another thread waits until the main one has come round to it.</summary>
    public static T Invoke<T>(Func<T> action)
    {
        var context = FindMainThread(action, out var isHere);
        if (isHere)
            return action();

        var answer = new TaskCompletionSource<T>();
        context.Post(_ =>
        {
            try
            {
                answer.SetResult(action());
            }
            catch (Exception error)
            {
                answer.SetException(error);
            }
        }, null);
        return answer.Task.GetAwaiter().GetResult();
    }

    public static void Invoke(Action action)
    {
        ArgumentNullException.ThrowIfNull(action);
        Invoke(() =>
        {
            action();
            return true;
        });
    }

    /// <summary>The caller waits until the main thread has come round to it. On that thread itself nobody else could run it: there it runs at once.</summary>
    public static T InvokePosted<T>(Func<T> action) => Invoke(action);

    /// <summary>At once on the main thread, else as soon as it comes round to it; nobody waits.</summary>
    public static Task<T> RunAsync<T>(Func<Task<T>> action)
    {
        var context = FindMainThread(action, out var isHere);
        return isHere ? action() : Post(context, action);
    }

    public static Task RunAsync(Func<Task> action) => RunAsync(WithValue(action));

    /// <summary>Never at once: also on the main thread the work waits for the next round.</summary>
    public static Task<T> RunAsyncPosted<T>(Func<Task<T>> action) => Post(FindMainThread(action, out _), action);

    public static Task RunAsyncPosted(Func<Task> action) => RunAsyncPosted(WithValue(action));

    static SynchronizationContext FindMainThread(Delegate action, out bool isHere)
    {
        ArgumentNullException.ThrowIfNull(action);
        CaptureCurrentContext();
        lock (s_gate)
        {
            isHere = Environment.CurrentManagedThreadId == s_mainThreadId;
            return s_context ?? throw new InvalidOperationException("Hollix main thread dispatcher has not been initialized.");
        }
    }

    static Task<T> Post<T>(SynchronizationContext context, Func<Task<T>> action)
    {
        // The caller's continuation must not run inside the main thread's round.
        var source = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        context.Post(_ => _ = ExecutePostedAsync(action, source), null);
        return source.Task;
    }

    static async Task ExecutePostedAsync<T>(Func<Task<T>> action, TaskCompletionSource<T> source)
    {
        try
        {
            source.TrySetResult(await action());
        }
        catch (Exception error)
        {
            source.TrySetException(error);
        }
    }

    static Func<Task<bool>> WithValue(Func<Task> action)
    {
        ArgumentNullException.ThrowIfNull(action);
        return async () =>
        {
            await action();
            return true;
        };
    }
}
