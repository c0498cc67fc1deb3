namespace Vantora.Analytics;

using Vantora.Core;

/// <summary>Telemetry on the game's frames. It starts two frames late, so that it doesn't slow the game's own start.</summary>
public sealed class AnalyticsClient : AnalyticsPipelineRuntime, IAnalyticsPumpedRuntime
{
    const int InitializationDelayFrames = 2;

    readonly INetworkRequestBridge _networkRequestBridge;
    readonly bool _isEditorRuntime;
    readonly AnalyticsNativeParityCoordinator? _coordinator;
    int _initializationFramesRemaining = InitializationDelayFrames;

    public AnalyticsClient(AnalyticsRuntimeInitializeRequest initializeRequest, INetworkRequestBridge networkRequestBridge)
    {
        ArgumentNullException.ThrowIfNull(initializeRequest);
        ArgumentNullException.ThrowIfNull(networkRequestBridge);
        _networkRequestBridge = networkRequestBridge;
        _isEditorRuntime = initializeRequest.IsEditor;

        if (string.IsNullOrWhiteSpace(initializeRequest.AppKey))
        {
            LogWarning("initialize", "skipped", "analytics is disabled because AppKey is empty");
            return;
        }
        if (initializeRequest is not { NativeStore: { } store, SystemInfoProvider: { } systemInfo })
        {
            LogWarning("initialize", "skipped", "analytics capability is unavailable for the current runtime");
            return;
        }

        _coordinator = new AnalyticsNativeParityCoordinator(initializeRequest.AppKey, initializeRequest.ApiUrl,
            initializeRequest.AppName, initializeRequest.AppVersion, AnalyticsPlatformKind.Android, store, systemInfo, SendPayloadAsync,
            LogInfo, LogWarning, null, null, initializeRequest.EnableVerboseDiagnostics, _isEditorRuntime ? "editor-simulated" : "network",
            new CurrentCultureLanguageDetector());
        State = InitializationState.WaitingFrames;
        LogInfo("initialize", "deferred", $"android analytics initialization deferred by {InitializationDelayFrames} frames");
    }

    private protected override IAnalyticsPipeline? Pipeline => _coordinator;

    public void Update()
    {
        if (State != InitializationState.WaitingFrames)
        {
            _ = TickAsync();
        }
        else if (--_initializationFramesRemaining == 0)
        {
            LogInfo("initialize", "start", "analytics runtime initialization started");
            _ = InitializeAsync();
        }
    }

    public void SetApplicationVisible(bool isVisible)
    {
        if (IsAvailable)
            RunAfterInitialization(isVisible ? "Foreground" : "Background",
                () => _coordinator!.HandleVisibilityChangedAsync(isVisible, Disposing));
    }

    public override void Dispose()
    {
        if (State == InitializationState.WaitingFrames)
            LogInfo("initialize", "skipped", "deferred analytics initialization skipped because runtime was disposed");
        base.Dispose();
    }

    private protected override void LogInitialized()
    {
        if (_isEditorRuntime)
            LogWarning("initialize", "editor-no-op", "Hollix Editor uses simulated analytics dispatch and suppresses network requests");
        else
            LogInfo("initialize", "completed", "native analytics runtime initialized");
    }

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
}
