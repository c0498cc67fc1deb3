namespace Vantora;

using Hollix;
using Vantora.Analytics;
using Vantora.Core;
using Vantora.Runtime;

public sealed partial class SdkManager
{
    const double InitLogIntervalSeconds = 2;
    const double WebViewNativeHostReadyTimeoutSeconds = 120;

    /// <summary>Once it has succeeded, further calls only change what a later start would use. After a failure it can be tried anew.</summary>
    public async Task<SdkResult> InitializeAsync(SdkOptions options, CancellationToken cancellationToken = default)
    {
        if (cancellationToken.IsCancellationRequested || _isDisposed)
            return InitializeCanceled();
        if (_inputState.ApplyInitializationOptions(ref options) is { } invalid)
            return SdkResult.Failure(invalid);
        if (_isInitializing)
            return SdkResult.Failure(ErrorCode.Init_InProgress);
        if (IsInitialized)
            return SdkResult.Success();

        Log.Info($"{TAG} {SDK_NAME} {SDK_VERSION}");
        Log.Info($"{TAG} Starting initialization.");
        _isInitializing = true;
        try
        {
            var result = await StartCoreAsync(options, cancellationToken);
            if (!result.IsSuccess)
                DropCore();
            return result;
        }
        catch (Exception error)
        {
            DropCore();
            return InitializeFailed(ErrorCode.Unknown, error, error);
        }
        finally
        {
            _isInitializing = false;
        }
    }

    async Task<SdkResult> StartCoreAsync(SdkOptions options, CancellationToken cancellationToken)
    {
        var hostLogic = options.HostLogicOptions ?? new HollixHostLogicOptions();
        var shell = _hostShell!;
        shell.CreateBridges(hostLogic, () => IsAuthenticated);
        var core = _core = new SdkCore(BuildCoreOptions(shell, options));

        var start = core.InitializeAsync();
        while (await Task.WhenAny(start, Task.Delay(TimeSpan.FromSeconds(InitLogIntervalSeconds), CancellationToken.None)) != start)
            Log.Info($"{TAG} Initialization in progress: SdkManager is still connecting to services... (Current State: {start.Status})");
        var started = await start;
        if (_isDisposed)
            return InitializeCanceled();
        if (!started.isSuccess)
        {
            var code = started.errorCode == ErrorCode.Unknown ? ErrorCode.Init_InvalidConfig : started.errorCode;
            return InitializeFailed(code, started.errorMessage ?? started.errorException, started.errorException);
        }

        var host = await WaitForWebViewHostAsync(shell, cancellationToken);
        if (!host.IsSuccess)
            return host;

        core.EventRaised += OnCoreEvent;
        shell.ViewBinder.CompleteInitialization(
            _inputState.GetFloatingButtonStyle(), hostLogic, isVisible => _isFloatingActionButtonVisible = isVisible);
        _analyticsAdapter ??= new AnalyticsAdapter(
            line => Log.Info($"{TAG} {line}"), line => Log.Warning($"{TAG} {line}"), shell.NetworkRequestBridge!);
        _analyticsAdapter.Initialize(options.AppKey, string.IsNullOrWhiteSpace(options.OrvelEndpoint) ? null : options.OrvelEndpoint.Trim());
        _isInitialized = true;
        UpdateFloatingButton();
        // Earlier links have waited: before this nobody could have acted on them.
        DeepLinkReceiver.Bind(shell.DeepLinkBridge);
        return SdkResult.Success();
    }

    SdkCoreOptions BuildCoreOptions(HollixSdkHostShell shell, SdkOptions options) => new()
    {
        SdkName = SDK_NAME,
        InitialInputs = _inputState.GetCurrentInputs(null),
        LoggerProvider = new LoggerProvider(SDK_NAME, WriteLog),
        EndpointOverride = options.Endpoint,
        EndpointSettings = options.EndpointSettings ?? new EndpointSettings(),
        RuntimeInfoProvider = new HollixRuntimeInfoProvider(),
        StorageProvider = SealedStorageProvider.ForTokens(new HollixStorageProvider(), App.DataFolder),
        JsonSerializer = new HollixJsonSerializer(),
        BrowserLauncher = new HollixBrowserLauncher(),
        WebViewBridge = shell.WebViewBridge,
        NetworkRequestBridge = shell.NetworkRequestBridge,
        DeepLinkBridge = shell.DeepLinkBridge,
    };

    async Task<SdkResult> WaitForWebViewHostAsync(HollixSdkHostShell shell, CancellationToken cancellationToken)
    {
        var end = FrameTime.UnscaledNow + WebViewNativeHostReadyTimeoutSeconds;
        while (shell.WebViewBridge is { IsNativeHostReady: false })
        {
            if (cancellationToken.IsCancellationRequested)
                return InitializeCanceled();
            if (FrameTime.UnscaledNow >= end)
                return InitializeFailed(ErrorCode.Init_InvalidConfig, "WebView native host did not become ready before timeout.", null);
            await MainThread.NextFrame();
        }
        return _isDisposed ? InitializeCanceled() : SdkResult.Success();
    }

    /// <summary>The core warns of much that is usual, like a first start; its lines name their level.</summary>
    static void WriteLog(SdkLogLevel level, string line)
    {
        if (level == SdkLogLevel.Error)
            Log.Error(line);
        else
            Log.Info(line);
    }

    static SdkResult InitializeCanceled() => SdkResult.Failure(ErrorCode.Unknown, "Initialize canceled.");

    static SdkResult InitializeFailed(ErrorCode code, object? reason, Exception? error)
    {
        var description = Describe(reason);
        Log.Error($"{TAG} Initialization failed: {description}");
        return SdkResult.Failure(code, $"Initialization failed: {description}", error);
    }

    static string Describe(object? reason) => reason?.ToString() ?? "No additional error details were provided.";
}
