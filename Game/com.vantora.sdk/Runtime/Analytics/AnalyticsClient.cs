namespace Vantora.Analytics;

using Hollix;
using Vantora.Core;
using Vantora.Runtime;

/// <summary>
/// Runs one telemetry pipeline on the game's frames: starts it late, so that it doesn't slow the game's own start, holds
/// every operation back until then, and lets nothing that goes wrong reach the game.
/// </summary>
public sealed class AnalyticsClient : IAnalyticsRuntime, IAnalyticsPumpedRuntime
{
    const string LogPrefix = "[VANTORA SDK]";
    const int InitializationDelayFrames = 2;

    enum InitializationState
    {
        /// <summary>Switched off for good: something it needs was not given.</summary>
        NotStarted,
        WaitingFrames,
        Initializing,
        Ready,
        Failed,
        Disposed,
    }

    readonly INetworkRequestBridge _networkRequestBridge;
    readonly bool _isEditorRuntime;
    readonly AnalyticsNativeParityCoordinator? _coordinator;
    readonly CancellationTokenSource _disposeCts = new();
    readonly CancellationToken _disposing;
    readonly TaskCompletionSource _initialized = new(TaskCreationOptions.RunContinuationsAsynchronously);
    InitializationState _state;
    int _initializationFramesRemaining;
    bool _tickInFlight;

    public AnalyticsClient(AnalyticsRuntimeInitializeRequest initializeRequest, INetworkRequestBridge networkRequestBridge)
    {
        ArgumentNullException.ThrowIfNull(initializeRequest);
        ArgumentNullException.ThrowIfNull(networkRequestBridge);
        _networkRequestBridge = networkRequestBridge;
        _isEditorRuntime = initializeRequest.IsEditor;
        _disposing = _disposeCts.Token;

        if (string.IsNullOrWhiteSpace(initializeRequest.AppKey))
        {
            LogWarning(AnalyticsLogMessages.Runtime("initialize", "skipped", "analytics is disabled because AppKey is empty"));
            return;
        }
        if (initializeRequest is not { NativeStore: { } store, SystemInfoProvider: { } systemInfo })
        {
            LogWarning(AnalyticsLogMessages.Runtime(
                "initialize", "skipped", "analytics capability is unavailable for the current runtime"));
            return;
        }

        _coordinator = new AnalyticsNativeParityCoordinator(initializeRequest.AppKey, initializeRequest.ApiUrl,
            initializeRequest.AppName, initializeRequest.AppVersion, AnalyticsPlatformKind.Android, store, systemInfo, SendPayloadAsync,
            LogInfo, LogWarning, null, null, initializeRequest.EnableVerboseDiagnostics, _isEditorRuntime ? "editor-simulated" : "network",
            new CurrentCultureLanguageDetector());
        _state = InitializationState.WaitingFrames;
        _initializationFramesRemaining = InitializationDelayFrames;
        LogInfo(AnalyticsLogMessages.Runtime(
            "initialize", "deferred", $"android analytics initialization deferred by {InitializationDelayFrames} frames"));
    }

    /// <summary>True from the start on: what is handed over early waits for the initialisation.</summary>
    public bool IsAvailable =>
        _state is InitializationState.WaitingFrames or InitializationState.Initializing or InitializationState.Ready;

    public void Login(AnalyticsLoginRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        if (EnsureEnabled("Login"))
            RunAfterInitialization("Login", pipeline => pipeline.LoginAsync(request.GameUserId, request.PlatformUserId, _disposing));
    }

    public void Charge(AnalyticsChargeRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        if (EnsureEnabled("Charge"))
            RunAfterInitialization("Charge", pipeline =>
                pipeline.ChargeAsync(request.OrderId, request.CurrencyCode, request.Amount, request.ProductId, _disposing));
    }

    public void Logout()
    {
        if (EnsureEnabled("Logout"))
            HollixMainThreadDispatcher.Invoke(_coordinator!.Logout);
    }

    public void SetApplicationVisible(bool isVisible)
    {
        if (IsAvailable)
            RunAfterInitialization(isVisible ? "Foreground" : "Background",
                pipeline => pipeline.HandleVisibilityChangedAsync(isVisible, _disposing));
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (_state == InitializationState.WaitingFrames && --_initializationFramesRemaining == 0)
        {
            _ = InitializeAsync(_coordinator!);
        }
        else if (_state == InitializationState.Ready && !_tickInFlight)
        {
            _tickInFlight = true;
            _ = TickAsync(_coordinator!);
        }
    }

    public void Dispose()
    {
        if (_state == InitializationState.Disposed)
            return;
        if (_state == InitializationState.WaitingFrames)
            LogInfo(AnalyticsLogMessages.Runtime(
                "initialize", "skipped", "deferred analytics initialization skipped because runtime was disposed"));

        _state = InitializationState.Disposed;
        _disposeCts.Cancel();
        _initialized.TrySetResult();
        _coordinator?.Dispose();
        _disposeCts.Dispose();
    }

    async Task InitializeAsync(AnalyticsNativeParityCoordinator pipeline)
    {
        _state = InitializationState.Initializing;
        LogInfo(AnalyticsLogMessages.Runtime("initialize", "start", "analytics runtime initialization started"));
        try
        {
            await pipeline.InitializeAsync(_disposing);
            if (_state == InitializationState.Disposed)
                return;

            _state = InitializationState.Ready;
            if (_isEditorRuntime)
                LogWarning(AnalyticsLogMessages.Runtime("initialize", "editor-no-op",
                    "Hollix Editor uses simulated analytics dispatch and suppresses network requests"));
            else
                LogInfo(AnalyticsLogMessages.Runtime("initialize", "completed", "native analytics runtime initialized"));
        }
        catch (Exception) when (_state == InitializationState.Disposed)
        {
            LogInfo(AnalyticsLogMessages.Runtime("initialize", "cancelled", "analytics runtime initialization was cancelled"));
        }
        catch (Exception error)
        {
            _state = InitializationState.Failed;
            LogWarning(AnalyticsLogMessages.Runtime("initialize", "failed", error.Message));
        }
        finally
        {
            _initialized.TrySetResult();
        }
    }

    async Task TickAsync(AnalyticsNativeParityCoordinator pipeline)
    {
        try
        {
            await pipeline.TickAsync(_disposing);
        }
        catch (Exception) when (_state == InitializationState.Disposed)
        {
        }
        catch (Exception error)
        {
            LogWarning(AnalyticsLogMessages.Runtime("tick", "failed", error.ToString()));
        }
        finally
        {
            _tickInFlight = false;
        }
    }

    void RunAfterInitialization(string operationName, Func<AnalyticsNativeParityCoordinator, Task> work) =>
        _ = HollixMainThreadDispatcher.RunAsync(async () =>
        {
            try
            {
                await _initialized.Task;
                if (IsAvailable)
                    await work(_coordinator!);
            }
            catch (Exception) when (_state == InitializationState.Disposed)
            {
                LogInfo(AnalyticsLogMessages.Runtime(operationName, "cancelled", "analytics operation was cancelled"));
            }
            catch (Exception error)
            {
                LogWarning(AnalyticsLogMessages.Runtime(operationName, "failed", error.ToString()));
            }
        });

    /// <summary>One body, one request. A send that has begun runs to its end, also when the client is disposed.</summary>
    async Task<NetworkRequestResult?> SendPayloadAsync(string payload, CancellationToken cancellationToken)
    {
        if (_isEditorRuntime)
            return new NetworkRequestResult(true)
            {
                result = """{"outcome":"skipped","reason":"hollix-editor-no-op"}""",
                stateCode = "EDITOR_NO_OP",
            };

        return await _networkRequestBridge.SendNetworkRequest(new NetworkRequestOptions
        {
            Url = _coordinator!.ApiUrl,
            Method = NetworkRequestMethod.POST,
            ContentType = NetworkRequestContentType.Json,
            Body = payload,
        });
    }

    bool EnsureEnabled(string operationName)
    {
        if (IsAvailable)
            return true;
        var reason = _state == InitializationState.Failed ? "analytics initialization failed" : "analytics is disabled";
        LogWarning(AnalyticsLogMessages.Runtime(operationName, "skipped", reason));
        return false;
    }

    static void LogInfo(string message) => Log.Info($"{LogPrefix} {message}");

    static void LogWarning(string message) => Log.Warning($"{LogPrefix} {message}");
}
