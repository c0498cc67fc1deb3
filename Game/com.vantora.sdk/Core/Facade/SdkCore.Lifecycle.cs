namespace Vantora.Core;

/// <summary>One start, shared by all who ask for it, tried anew after a failure, and given up when the core goes meanwhile.</summary>
public sealed partial class SdkCore
{
    public const string SDK_VERSION = "v2.2.3";

    private readonly Lock _initializationGate = new();
    private readonly SdkCoreOptions _options;
    private readonly SdkCoreEventRelay _eventRelay = new();
    private readonly SdkCoreStartupState _startupState;
    private readonly SdkCoreSessionState _sessionState = new();
    private readonly SdkCoreLifecycleState _lifecycleState = new();
    private ILogger? _logger;
    private DefaultSdkComposition? _composition;
    private Task<ActionResult>? _initialization;

    public SdkCore(SdkCoreOptions? options)
    {
        _options = options ?? new SdkCoreOptions();
        _eventRelay.OnEvent += Dispatch;
        _startupState = new SdkCoreStartupState(_options.GameId, _options.IsZembra);
        SynchronizeInputs(_options.InitialInputs);
    }

    /// <summary>For code that runs only after a completed start.</summary>
    private DefaultSdkComposition Services => _composition ?? throw new ObjectDisposedException(nameof(SdkCore));

    public Task<ActionResult> InitializeAsync()
    {
        lock (_initializationGate)
        {
            if (_lifecycleState.IsInitialized) return Task.FromResult(new ActionResult(true));
            return _initialization ??= InitializeOnceAsync();
        }
    }

    public void Dispose()
    {
        if (!_lifecycleState.TryBeginDispose()) return;
        _logger?.Info("Dispose started.");
        _composition?.StopBackgroundWork();
        _composition?.DisposeReceivers();
        _eventRelay.OnEvent -= Dispatch;
        _composition?.FlowCoordinator.Dispose();
        _lifecycleState.CancellationScope.Dispose();
        _composition = null;
        EventRaised = null;
        ResetInitialization();
        _lifecycleState.CompleteDispose();
        _logger?.Info("Dispose completed.");
    }

    private async Task<ActionResult> InitializeOnceAsync()
    {
        await Task.Yield();
        if (!_lifecycleState.TryBeginInitialization())
        {
            ResetInitialization();
            return new ActionResult(_lifecycleState.IsInitialized);
        }

        if (string.IsNullOrWhiteSpace(_options.SdkName))
        {
            return GiveUp(new InvalidOperationException(
                "SdkCoreOptions.SdkName must not be null or empty. Provide it via the Hollix host initialization path (SdkManager)."));
        }

        try
        {
            return await InitializeStepsAsync();
        }
        catch (Exception error)
        {
            _logger?.Error($"Initialize failed: {error}.");
            return GiveUp(error);
        }
    }

    private async Task<ActionResult> InitializeStepsAsync()
    {
        _options.LoggerProvider ??= new LoggerProvider(_options.SdkName);
        var logger = _options.LoggerProvider.GetLogger("Core");
        _logger = logger;
        _options.EndpointOverride = ReadEndpointOverride(logger);
        logger.Info("Initialize started.");

        await new SdkEnvironmentResolver(
            logger,
            _options.RuntimeInfoProvider ?? new DefaultRuntimeInfoProvider(),
            new EndpointSettingsProvider(_options.EndpointOverride),
            _options.SdkName).ResolveAsync(_startupState);
        if (_lifecycleState.IsGoing) return Abort(logger, "runtime resolution");

        _composition = DefaultSdkComposition.Create(_options, _startupState, _sessionState, _lifecycleState, _eventRelay);
        logger.Info("Initialize settings loaded.");
        var (platform, isEditor, isZembra) = (_startupState.Platform, _startupState.IsEditor, _startupState.IsZembra);
        logger.Info($"Initialize runtime detected: Platform={platform}, IsEditor={isEditor}, IsZembra={isZembra}.");
        logger.Info($"Initialize receivers selected: {_composition.GetSelectedReceiverName()}.");

        var endpoint = await _composition.EndpointResolver.GetLatestEndpointAsync();
        if (_lifecycleState.IsGoing) return Abort(logger, "endpoint resolution");
        if (!endpoint.isSuccess)
        {
            var reason = endpoint.errorMessage ?? (object?)endpoint.errorException ?? "No additional error details were provided.";
            logger.Warn($"Initialize failed: Endpoint resolution failed: {reason}.");
            return GiveUp(null);
        }

        logger.Info("Initialize endpoint resolved.");
        _eventRelay.RaiseInitialized(nameof(SdkCore));
        if (_lifecycleState.IsGoing) return Abort(logger, "completion");
        _lifecycleState.CompleteInitialization();
        logger.Info("Initialize completed successfully.");
        return new ActionResult(true);
    }

    private string ReadEndpointOverride(ILogger logger)
    {
        if (!string.IsNullOrWhiteSpace(_options.EndpointOverride)) return _options.EndpointOverride.Trim();
        try
        {
            var endpoint = _options.SettingsProvider?.Endpoint?.Trim() ?? "";
            if (endpoint.Length > 0) logger.Info("Initialize endpoint override sourced from legacy SettingsProvider.");
            return endpoint;
        }
        catch (Exception error)
        {
            logger.Warn($"Initialize endpoint override read failed: {error.Message}. Falling back to production endpoint resolution.");
            return "";
        }
    }

    private ActionResult Abort(ILogger logger, string phase)
    {
        logger.Info($"Initialize aborted: core disposed during {phase}.");
        return GiveUp(new ObjectDisposedException(nameof(SdkCore), $"SDK was disposed during initialization ({phase})."));
    }

    private ActionResult GiveUp(Exception? reason)
    {
        _composition?.StopBackgroundWork();
        _composition?.DisposeReceivers();
        _composition?.FlowCoordinator.Dispose();
        _composition = null;
        ResetInitialization();
        return new ActionResult(false) { errorMessage = reason };
    }

    private void ResetInitialization()
    {
        lock (_initializationGate)
        {
            _initialization = null;
            _lifecycleState.ResetInitialization();
        }
    }

    private async Task<ActionResult> EnsureInitializationCompletedAsync()
    {
        if (_lifecycleState.IsInitialized) return new ActionResult(true);
        if (_initialization is not { } running) return new ActionResult(false);
        var start = await running;

        // The core may have ended before those who waited for its start go on.
        return start.isSuccess && _composition is null ? new ActionResult(false) { errorCode = ErrorCode.Init_Required } : start;
    }

    private async Task EnsureInitializationCompletedOrThrowAsync()
    {
        if (!(await EnsureInitializationCompletedAsync()).isSuccess)
            throw new InvalidOperationException("SDK initialization must complete successfully before calling this API.");
    }

    private void Dispatch(SdkCoreEvent coreEvent) => EventRaised?.Invoke(coreEvent);
}
