namespace Vantora.Core;

public enum SdkLifecycleStage
{
    NotInitialized = 0,
    Initializing = 1,
    Initialized = 2,
    Disposing = 3,
    Disposed = 4,
}

public sealed class SdkCoreLifecycleState
{
    public SdkLifecycleStage Stage { get; private set; }
    public SdkCancellationScope CancellationScope { get; } = new();

    public bool IsInitialized => Stage == SdkLifecycleStage.Initialized;
    public bool IsDisposed => Stage == SdkLifecycleStage.Disposed;
    internal bool IsGoing => Stage is SdkLifecycleStage.Disposing or SdkLifecycleStage.Disposed;

    public bool TryBeginInitialization()
    {
        if (Stage is >= SdkLifecycleStage.Initializing and <= SdkLifecycleStage.Disposed) return false;
        Stage = SdkLifecycleStage.Initializing;
        return true;
    }

    public void CompleteInitialization() => Stage = SdkLifecycleStage.Initialized;

    public void ResetInitialization()
    {
        if (Stage == SdkLifecycleStage.Initializing) Stage = SdkLifecycleStage.NotInitialized;
    }

    public bool TryBeginDispose()
    {
        if (IsGoing) return false;
        Stage = SdkLifecycleStage.Disposing;
        return true;
    }

    public void CompleteDispose() => Stage = SdkLifecycleStage.Disposed;
}

/// <summary>Ends everything that waits or works in the background when the SDK goes.</summary>
public sealed class SdkCancellationScope : IDisposable
{
    private readonly CancellationTokenSource _source = new();
    private bool _disposed;

    public SdkCancellationScope() => Token = _source.Token;

    public CancellationToken Token { get; }

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        _source.Cancel();
        _source.Dispose();
    }
}

/// <summary>The bare stage, for hosts that keep one of their own.</summary>
public sealed class LifecycleState
{
    public SdkLifecycleStage Current { get; private set; }

    public void SetStage(SdkLifecycleStage stage) => Current = stage;
}
