namespace Vantora.Analytics;

/// <summary>
/// Owns the current telemetry runtime: one from each login to the next logout, told of its player once.
/// Its errors are logged; only a charge without a runtime is the caller's.
/// </summary>
public sealed class AnalyticsLifecycleCoordinator : IDisposable
{
    readonly IAnalyticsRuntimeFactory _runtimeFactory;
    readonly Action<string> _logInfo;
    readonly Action<string> _logWarn;
    string? _configuredAppKey;
    string? _apiUrlOverride;
    bool _isEditor;
    bool _isDevelopmentBuild;
    bool _enableVerboseDiagnostics;
    IAnalyticsRuntime? _runtime;
    bool _loginSentForCurrentRuntime;
    bool _missingAppKeyLoginWarnEmitted;
    /// <summary>After a logout no runtime is made before the next login asks for one.</summary>
    bool _deferRuntimeInstantiationAfterSessionEnd;

    public AnalyticsLifecycleCoordinator(IAnalyticsRuntimeFactory runtimeFactory, Action<string> logInfo, Action<string> logWarn)
    {
        ArgumentNullException.ThrowIfNull(runtimeFactory);
        ArgumentNullException.ThrowIfNull(logInfo);
        ArgumentNullException.ThrowIfNull(logWarn);
        _runtimeFactory = runtimeFactory;
        _logInfo = logInfo;
        _logWarn = logWarn;
    }

    /// <summary>Without a key telemetry stays off.</summary>
    public void Initialize(string? appKey, string? apiUrlOverride, bool isEditor, bool isDevelopmentBuild, bool enableVerboseDiagnostics)
    {
        ReleaseRuntime();
        _deferRuntimeInstantiationAfterSessionEnd = false;
        _configuredAppKey = string.IsNullOrWhiteSpace(appKey) ? null : appKey;
        _missingAppKeyLoginWarnEmitted &= _configuredAppKey == null;
        _apiUrlOverride = string.IsNullOrWhiteSpace(apiUrlOverride) ? null : apiUrlOverride.Trim();
        _isEditor = isEditor;
        _isDevelopmentBuild = isDevelopmentBuild;
        _enableVerboseDiagnostics = enableVerboseDiagnostics;

        if (_configuredAppKey == null)
            Warn("initialize", "skipped", "analytics AppKey is not configured");
        else
            CreateRuntime("initialize",
                $"isEditor={isEditor} isDevelopmentBuild={isDevelopmentBuild} verboseDiagnostics={enableVerboseDiagnostics}");
    }

    public void ClearRuntimeInstantiationDeferral() => _deferRuntimeInstantiationAfterSessionEnd = false;

    public void EnsureRuntimeForAuthenticatedSession()
    {
        if (!_deferRuntimeInstantiationAfterSessionEnd && _runtime == null && _configuredAppKey != null)
            CreateRuntime("ensure-runtime", "authenticated session requested analytics runtime");
    }

    public bool IsReadyForTransactionReporting() => _runtime is { IsAvailable: true };

    /// <summary>Hands the player to the current runtime, once, as soon as both ids are known.</summary>
    public void MaybeLogin(string? preferredGameAccountId, string? fallbackGameAccountId, string? userId, bool warnWhenSkipped)
    {
        EnsureRuntimeForAuthenticatedSession();
        if (_loginSentForCurrentRuntime)
            return;

        var gameUserId = string.IsNullOrWhiteSpace(preferredGameAccountId) ? fallbackGameAccountId : preferredGameAccountId;
        var isPlayerKnown = !string.IsNullOrWhiteSpace(gameUserId) && !string.IsNullOrWhiteSpace(userId);

        if (_configuredAppKey == null)
        {
            if (!isPlayerKnown || _missingAppKeyLoginWarnEmitted)
                return;
            _missingAppKeyLoginWarnEmitted = true;
            Warn("login", "skipped", "analytics AppKey is not configured");
        }
        else if (_runtime is not { IsAvailable: true } runtime)
        {
            if (isPlayerKnown)
                Warn("login", "skipped", "analytics runtime is unavailable");
        }
        else if (!isPlayerKnown)
        {
            if (warnWhenSkipped)
                Warn("login", "skipped", "game account id is null, empty, or whitespace");
        }
        else
        {
            Guarded("login", () =>
            {
                runtime.Login(new AnalyticsLoginRequest { GameUserId = gameUserId, PlatformUserId = userId });
                _loginSentForCurrentRuntime = true;
                _logInfo(AnalyticsLogMessages.Lifecycle("login", "handed-off", "analytics runtime accepted the login request"));
            });
        }
    }

    public void ReportCharge(string? orderId, string? currencyCode, int amount, string? productId)
    {
        if (_runtime is not { IsAvailable: true } runtime)
            throw new InvalidOperationException("Analytics runtime is unavailable.");
        runtime.Charge(new AnalyticsChargeRequest { OrderId = orderId, CurrencyCode = currencyCode, Amount = amount, ProductId = productId });
    }

    public void Update()
    {
        if (_runtime is IAnalyticsPumpedRuntime pumped)
            Guarded("update", pumped.Update);
    }

    public void SetApplicationVisible(bool isVisible)
    {
        if (_runtime is IAnalyticsPumpedRuntime pumped)
            Guarded("visibility", () => pumped.SetApplicationVisible(isVisible));
    }

    public void TearDownSessionAfterLogout()
    {
        if (_runtime is { } runtime)
            Guarded("logout", runtime.Logout);
        ReleaseRuntime();
        _deferRuntimeInstantiationAfterSessionEnd = true;
    }

    /// <summary>Ends telemetry; it can be initialised again.</summary>
    public void Dispose()
    {
        ReleaseRuntime();
        _configuredAppKey = null;
        _apiUrlOverride = null;
        _missingAppKeyLoginWarnEmitted = false;
        _deferRuntimeInstantiationAfterSessionEnd = false;
    }

    void CreateRuntime(string action, string detail) => Guarded(action, () =>
    {
        _runtime = _runtimeFactory.Create(new AnalyticsRuntimeInitializeRequest
        {
            AppKey = _configuredAppKey,
            ApiUrl = _apiUrlOverride,
            IsEditor = _isEditor,
            IsDevelopmentBuild = _isDevelopmentBuild,
            EnableVerboseDiagnostics = _enableVerboseDiagnostics,
        });
        _logInfo(AnalyticsLogMessages.Lifecycle(action, "runtime-created", detail));
    });

    void ReleaseRuntime()
    {
        _runtime?.Dispose();
        _runtime = null;
        _loginSentForCurrentRuntime = false;
    }

    void Guarded(string action, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
        {
            Warn(action, "failed", error.ToString());
        }
    }

    void Warn(string action, string outcome, string detail) => _logWarn(AnalyticsLogMessages.Lifecycle(action, outcome, detail));
}
