namespace Vantora.Tests.Features;

using Vantora.Runtime;

public sealed class HollixMainThreadDispatcherTests
{
    [Fact]
    public void WorkFromAnyThreadRunsOnTheMainOne()
    {
        using var engine = new RunningEngine();
        var mainThread = Environment.CurrentManagedThreadId;
        Assert.Equal(mainThread, HollixMainThreadDispatcher.Invoke(() => Environment.CurrentManagedThreadId));
        Assert.Equal(mainThread, HollixMainThreadDispatcher.InvokePosted(() => Environment.CurrentManagedThreadId));

        var (caller, ranOn, postedOn, ranAsyncOn) = engine.Finish(Task.Run(async () =>
        {
            var invoked = HollixMainThreadDispatcher.Invoke(() => Environment.CurrentManagedThreadId);
            var posted = HollixMainThreadDispatcher.InvokePosted(() => Environment.CurrentManagedThreadId);
            var awaited = await HollixMainThreadDispatcher.RunAsync(async () =>
            {
                await Task.Yield();
                return Environment.CurrentManagedThreadId;
            });
            return (Environment.CurrentManagedThreadId, invoked, posted, awaited);
        }));

        Assert.NotEqual(mainThread, caller);
        Assert.Equal((mainThread, mainThread, mainThread), (ranOn, postedOn, ranAsyncOn));
    }

    [Fact]
    public void TheWorksErrorIsTheCallersError()
    {
        using var engine = new RunningEngine();
        HollixMainThreadDispatcher.CaptureCurrentContext();
        var error = new InvalidOperationException("no");

        var invoked = engine.Finish(Task.Run(() => Record.Exception(() => HollixMainThreadDispatcher.Invoke<int>(() => throw error))));
        var awaited = engine.Finish(Task.Run(() => Record.ExceptionAsync(() => HollixMainThreadDispatcher.RunAsync(() => throw error))));
        var here = HollixMainThreadDispatcher.RunAsync(() => throw error);

        Assert.Same(error, invoked);
        Assert.Same(error, awaited);
        Assert.Same(error, here.Exception!.InnerException);
        Assert.Throws<ArgumentNullException>("action", () => HollixMainThreadDispatcher.Invoke<int>(null!));
    }

    [Fact]
    public void PostedWorkWaitsForTheNextRound()
    {
        using var engine = new RunningEngine();
        var ran = false;
        var task = HollixMainThreadDispatcher.RunAsyncPosted(() =>
        {
            ran = true;
            return Task.CompletedTask;
        });

        Assert.False(ran);
        engine.Finish(task);
        Assert.True(ran);
    }

    [Fact]
    public void FramesAreCountedForOneWaiterAfterTheOther()
    {
        using var engine = new RunningEngine();
        Assert.True(HollixMainThreadFrameAwaiter.DelayFramesAsync(-5).IsCompleted);
        var first = HollixMainThreadFrameAwaiter.DelayFramesAsync(3);
        var second = HollixMainThreadFrameAwaiter.DelayFramesAsync(3);

        engine.Step(2);
        Assert.False(first.IsCompleted);
        engine.Step();
        Assert.True(first.IsCompleted);
        engine.Step(2);
        Assert.False(second.IsCompleted);
        engine.Step();
        Assert.True(second.IsCompleted);
    }
}
