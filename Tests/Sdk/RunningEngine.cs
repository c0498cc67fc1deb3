namespace Vantora.Tests;

using System.Diagnostics;
using Hollix;

/// <summary>
/// An engine whose main thread is the test's own; the test steps its frames. Make it in the test, not in the constructor
/// of its class: between the two the runner puts a context of its own around the thread's, and waits for all that goes through it.
/// </summary>
public sealed class RunningEngine : IDisposable
{
    readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    readonly TextWriter? _outputBefore = Log.Output;
    readonly Engine _engine = new();
    readonly List<string> _lines = [];

    public RunningEngine()
    {
        Log.Output = null;
        Log.Written += line =>
        {
            lock (_lines)
                _lines.Add(line.Text);
        };
    }

    /// <summary>What was written to the engine's log so far.</summary>
    public string[] Lines
    {
        get
        {
            lock (_lines)
                return [.. _lines];
        }
    }

    /// <summary>Runs before each frame, as a component's own hook would.</summary>
    public Action EachFrame { get; set; } = () => { };

    public void Step(int frames = 1)
    {
        for (var frame = 0; frame < frames; frame++)
        {
            EachFrame();
            _engine.Step(1 / 60.0);
        }
    }

    /// <summary>Frames until something holds that other threads may have a part in.</summary>
    public void StepUntil(Func<bool> holds)
    {
        for (var clock = Stopwatch.StartNew(); !holds(); Thread.Yield())
        {
            Assert.True(clock.Elapsed.TotalSeconds < 10, "waited in vain");
            Step();
        }
    }

    public T Finish<T>(Task<T> task)
    {
        StepUntil(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    public void Finish(Task task)
    {
        StepUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        _engine.Dispose();
        Log.Output = _outputBefore;
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
    }
}
