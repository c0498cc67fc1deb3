/*
 * Runs web page telemetry by joining an analytics coordinator, a network bridge and a scene object
 * that supplies frames. The constructor builds the coordinator, creates the host whose Updated
 * event drives TickAsync, and then starts InitializeAsync through the main thread dispatcher.
 * Payloads come back from the coordinator into SendPayloadAsync, which passes them to the bridge.
 * With a blank AppKey neither coordinator nor host exists, and Pipeline is null.
 */
namespace Vantora.Analytics;

using Hollix;
using Vantora.Core;
using Vantora.Runtime;

/// <summary>Telemetry of a build that runs in a web page. It starts at once and brings its own frames.</summary>
public sealed class WebGLAnalyticsClient : AnalyticsPipelineRuntime
{
    readonly INetworkRequestBridge _networkRequestBridge;
    readonly AnalyticsWebGlParityCoordinator? _coordinator;
    readonly WebGLAnalyticsRuntimeHost? _runtimeHost;

    public WebGLAnalyticsClient(AnalyticsRuntimeInitializeRequest initializeRequest, INetworkRequestBridge networkRequestBridge)
    {
        ArgumentNullException.ThrowIfNull(initializeRequest);
        ArgumentNullException.ThrowIfNull(initializeRequest.BrowserCapabilityBridge, nameof(initializeRequest.BrowserCapabilityBridge));
        ArgumentNullException.ThrowIfNull(networkRequestBridge);
        _networkRequestBridge = networkRequestBridge;

        // Missing arguments throw, but a blank key only logs a warning and leaves both nullable
        // fields null, which Pipeline and Dispose allow for.
        if (string.IsNullOrWhiteSpace(initializeRequest.AppKey))
        {
            LogWarning("initialize", "skipped", "analytics is disabled because AppKey is empty");
            return;
        }

        // SendPayloadAsync reads _coordinator, so the coordinator may call it only after this
        // assignment, not from its own constructor.
        _coordinator = new AnalyticsWebGlParityCoordinator(initializeRequest.AppKey, initializeRequest.ApiUrl, initializeRequest.AppName,
            initializeRequest.AppVersion, initializeRequest.BrowserCapabilityBridge, SendPayloadAsync, LogInfo, LogWarning, null, null,
            initializeRequest.EnableVerboseDiagnostics, "network");
        _runtimeHost = WebGLAnalyticsRuntimeHost.Create();
        _runtimeHost.Updated += () => _ = TickAsync();
        _ = HollixMainThreadDispatcher.RunAsync(InitializeAsync);
    }

    private protected override IAnalyticsPipeline? Pipeline => _coordinator;
    private protected override string Kind => "WebGL ";

    public override void Dispose()
    {
        base.Dispose();
        // The host is null if AppKey was blank, and may already have been destroyed by the engine.
        // Its destruction goes through the dispatcher, whichever thread disposes the client.
        if (_runtimeHost is { IsAlive: true } host)
            HollixMainThreadDispatcher.Invoke(host.Object.Destroy);
    }

    private protected override void LogInitialized() => LogInfo("initialize", "completed", "WebGL analytics runtime initialized");

    /// <summary>The collector's answer, or the reason why there is none: the pipeline knows only one good answer.</summary>
    async Task<string?> SendPayloadAsync(string payload, CancellationToken cancellationToken)
    {
        var result = await _networkRequestBridge.SendNetworkRequest(new NetworkRequestOptions
        {
            Url = _coordinator!.ApiUrl,
            Method = NetworkRequestMethod.POST,
            ContentType = NetworkRequestContentType.Json,
            Body = payload,
        });
        // A non-empty body wins over the error, whatever the status. With an empty body and an
        // errorMessage of "HTTP 500" the answer is "HTTP 500"; with neither it is an empty string.
        return string.IsNullOrEmpty(result?.result) ? result?.errorMessage?.ToString() ?? "" : result.result;
    }
}

/// <summary>Gives a runtime its frames, also while scenes change.</summary>
public sealed class WebGLAnalyticsRuntimeHost : Component
{
    public event Action? Updated;

    public static WebGLAnalyticsRuntimeHost Create() =>
        Scenes.Persistent.Add(new SceneObject(nameof(WebGLAnalyticsRuntimeHost))).Add<WebGLAnalyticsRuntimeHost>();

    protected override void EachFrame() => Updated?.Invoke();
}
