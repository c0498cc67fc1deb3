namespace Vantora.Analytics;

using Hollix;
using Vantora.Runtime;

/// <summary>
/// Runs one telemetry pipeline on the main thread: holds every operation back until it is initialised, and lets nothing
/// that goes wrong reach the game.
/// </summary>
public abstract class AnalyticsPipelineRuntime : IAnalyticsRuntime
{
    private protected enum InitializationState
    {
        /// <summary>Switched off for good: something it needs was not given.</summary>
        NotStarted,
        WaitingFrames,
        Initializing,
        Ready,
        Failed,
        Disposed,
    }

    readonly CancellationTokenSource _disposeCts = new();
    readonly TaskCompletionSource _initialized = new(TaskCreationOptions.RunContinuationsAsynchronously);
    bool _tickInFlight;

    private protected AnalyticsPipelineRuntime() => Disposing = _disposeCts.Token;

    /// <summary>True from the start on: what is handed over early waits for the initialisation.</summary>
    public bool IsAvailable =>
        State is InitializationState.WaitingFrames or InitializationState.Initializing or InitializationState.Ready;

    private protected InitializationState State { get; set; }
    private protected CancellationToken Disposing { get; }
    private protected abstract IAnalyticsPipeline? Pipeline { get; }
    /// <summary>Begins the log lines that tell this runtime from the others.</summary>
    private protected virtual string Kind => "";

    public void Login(AnalyticsLoginRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        if (EnsureEnabled("Login"))
            RunAfterInitialization("Login", () => Pipeline!.LoginAsync(request.GameUserId, request.PlatformUserId, Disposing));
    }

    public void Charge(AnalyticsChargeRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        if (EnsureEnabled("Charge"))
            RunAfterInitialization("Charge", () =>
                Pipeline!.ChargeAsync(request.OrderId, request.CurrencyCode, request.Amount, request.ProductId, Disposing));
    }

    public void Logout()
    {
        if (EnsureEnabled("Logout"))
            HollixMainThreadDispatcher.Invoke(Pipeline!.Logout);
    }

    public virtual void Dispose()
    {
        if (State == InitializationState.Disposed)
            return;
        State = InitializationState.Disposed;
        _disposeCts.Cancel();
        _initialized.TrySetResult();
        Pipeline?.Dispose();
        _disposeCts.Dispose();
    }

    private protected async Task InitializeAsync()
    {
        State = InitializationState.Initializing;
        try
        {
            await Pipeline!.InitializeAsync(Disposing);
            if (State == InitializationState.Disposed)
                return;
            State = InitializationState.Ready;
            LogInitialized();
        }
        catch (Exception) when (State == InitializationState.Disposed)
        {
            LogInfo("initialize", "cancelled", $"{Kind}analytics runtime initialization was cancelled");
        }
        catch (Exception error)
        {
            State = InitializationState.Failed;
            LogWarning("initialize", "failed", error.Message);
        }
        finally
        {
            _initialized.TrySetResult();
        }
    }

    private protected abstract void LogInitialized();

    /// <summary>One periodic step at a time, however long the network takes.</summary>
    private protected async Task TickAsync()
    {
        if (State != InitializationState.Ready || _tickInFlight)
            return;

        _tickInFlight = true;
        try
        {
            await Pipeline!.TickAsync(Disposing);
        }
        catch (Exception) when (State == InitializationState.Disposed)
        {
        }
        catch (Exception error)
        {
            LogWarning("tick", "failed", error.ToString());
        }
        finally
        {
            _tickInFlight = false;
        }
    }

    private protected void RunAfterInitialization(string operationName, Func<Task> work) =>
        _ = HollixMainThreadDispatcher.RunAsync(async () =>
        {
            try
            {
                await _initialized.Task;
                if (IsAvailable)
                    await work();
            }
            catch (Exception) when (State == InitializationState.Disposed)
            {
                LogInfo(operationName, "cancelled", $"{Kind}analytics operation was cancelled");
            }
            catch (Exception error)
            {
                LogWarning(operationName, "failed", error.ToString());
            }
        });

    bool EnsureEnabled(string operationName)
    {
        if (IsAvailable)
            return true;
        LogWarning(operationName, "skipped",
            State == InitializationState.Failed ? $"{Kind}analytics initialization failed" : "analytics is disabled");
        return false;
    }

    private protected static void LogInfo(string action, string outcome, string detail) =>
        LogInfo(AnalyticsLogMessages.Runtime(action, outcome, detail));

    private protected static void LogWarning(string action, string outcome, string detail) =>
        LogWarning(AnalyticsLogMessages.Runtime(action, outcome, detail));

    private protected static void LogInfo(string message) => Log.Info("[VANTORA SDK] " + message);

    private protected static void LogWarning(string message) => Log.Warning("[VANTORA SDK] " + message);
}
