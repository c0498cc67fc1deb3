namespace Vantora.Analytics;

using Vantora.Core;

/// <summary>
/// Decides when the game's four telemetry events go out (a start for each session, logins, a sign of life every two
/// minutes, charges), and keeps each one that didn't arrive until it does or has been tried too often.
/// </summary>
public sealed partial class AnalyticsNativeParityCoordinator : IAnalyticsPipeline
{
    public const string DefaultApiUrl = ApiPath.EndpointDefault + "api/trace/request";
    public const long PeriodicRunIntervalMilliseconds = 120_000;
    public const long SessionResetIntervalMilliseconds = 3_600_000;
    public const int MaxQueueRetryCount = 60;
    public const string DefaultLanguageCode = "en";

    readonly string _appKey;
    readonly string _apiUrl;
    readonly string _appName;
    readonly string _appVersion;
    readonly AnalyticsPlatformKind _platformKind;
    readonly IAnalyticsNativeStore _nativeStore;
    readonly IAnalyticsSystemInfoProvider _systemInfoProvider;
    readonly Func<string, CancellationToken, Task<NetworkRequestResult?>> _sendPayloadAsync;
    readonly Action<string> _logInfo;
    readonly Action<string> _logWarn;
    readonly Func<DateTimeOffset> _utcNowProvider;
    readonly Func<string> _uuidFactory;
    readonly bool _enableVerboseDiagnostics;
    readonly string _dispatchMode;
    readonly IAnalyticsLanguageDetector? _languageDetector;

    /// <summary>One operation at a time, network waits included, so events leave in the order they happened.</summary>
    readonly SemaphoreSlim _dispatchGate = new(1, 1);

    AnalyticsSystemInfoSnapshot _snapshot = new();
    string _deviceId = "";
    /// <summary>Empty from the reset of a session to the start of the next.</summary>
    string _sessionId = "";
    string _gameUserId = "";
    string _platformUserId = "";
    /// <summary>When the application was hidden; null while it is visible.</summary>
    long? _backgroundSince;
    long _nextPeriodicRunTime;
    bool _initialized;
    volatile bool _disposed;

    public AnalyticsNativeParityCoordinator(string? appKey, string? apiUrl, string? appName, string? appVersion,
        AnalyticsPlatformKind platformKind, IAnalyticsNativeStore nativeStore, IAnalyticsSystemInfoProvider systemInfoProvider,
        Func<string, CancellationToken, Task<NetworkRequestResult?>> sendPayloadAsync, Action<string>? logInfo, Action<string>? logWarn,
        Func<DateTimeOffset>? utcNowProvider, Func<string>? uuidFactory, bool enableVerboseDiagnostics, string? dispatchMode,
        IAnalyticsLanguageDetector? languageDetector)
    {
        if (string.IsNullOrWhiteSpace(appKey))
            throw new ArgumentException("Analytics native parity coordinator requires a non-empty app key.", nameof(appKey));
        ArgumentNullException.ThrowIfNull(nativeStore);
        ArgumentNullException.ThrowIfNull(systemInfoProvider);
        ArgumentNullException.ThrowIfNull(sendPayloadAsync);

        _appKey = appKey.Trim();
        _apiUrl = string.IsNullOrWhiteSpace(apiUrl) ? DefaultApiUrl : apiUrl.Trim();
        _appName = appName ?? "";
        _appVersion = appVersion ?? "";
        _platformKind = platformKind;
        _nativeStore = nativeStore;
        _systemInfoProvider = systemInfoProvider;
        _sendPayloadAsync = sendPayloadAsync;
        _logInfo = logInfo ?? (_ => { });
        _logWarn = logWarn ?? (_ => { });
        _utcNowProvider = utcNowProvider ?? (() => DateTimeOffset.UtcNow);
        _uuidFactory = uuidFactory ?? (() => Guid.NewGuid().ToString("N"));
        _enableVerboseDiagnostics = enableVerboseDiagnostics;
        _dispatchMode = string.IsNullOrWhiteSpace(dispatchMode) ? "network" : dispatchMode.Trim();
        _languageDetector = languageDetector;
    }

    public string ApiUrl => _apiUrl;
    public string SessionId => _sessionId;

    public async Task InitializeAsync(CancellationToken cancellationToken)
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        await TakeTurnAsync(async () =>
        {
            _snapshot = _systemInfoProvider.ReadSnapshot() ?? new AnalyticsSystemInfoSnapshot();
            _deviceId = ReadOrCreateDeviceId();
            _snapshot.DeviceId = _deviceId;
            // Only Android has an id of this kind to give or to withhold.
            if (_platformKind != AnalyticsPlatformKind.Android && string.IsNullOrWhiteSpace(_snapshot.AndroidId))
                _snapshot.AndroidId = _snapshot.SystemUuid;
            PersistInitializeState();
            BeginSession();
            _initialized = true;
            await RetryQueuedMessagesAsync(cancellationToken).ConfigureAwait(false);
            await SendAppStartAsync(cancellationToken).ConfigureAwait(false);
        }, cancellationToken).ConfigureAwait(false);
    }

    public async Task LoginAsync(string? gameUserId, string? platformUserId, CancellationToken cancellationToken)
    {
        EnsureInitialized();
        if (string.IsNullOrWhiteSpace(gameUserId))
            return;

        await TakeTurnAsync(() =>
        {
            SetUser(gameUserId, platformUserId ?? "");
            return SendOrQueueAsync("LOGIN", gameUserId, BuildPayloadJson("login"), cancellationToken);
        }, cancellationToken).ConfigureAwait(false);
    }

    /// <summary>Takes no turn: events still waiting for the network must not hold up a logout.</summary>
    public void Logout()
    {
        if (!_disposed)
            SetUser("", "");
    }

    public async Task ChargeAsync(string? orderId, string? currencyCode, int amount, string? product, CancellationToken cancellationToken)
    {
        EnsureInitialized();
        AnalyticsChargeRules.Check("native", _gameUserId, orderId, currencyCode, amount);

        var charge = new AnalyticsChargeRequest { OrderId = orderId, CurrencyCode = currencyCode, Amount = amount, ProductId = product };
        await TakeTurnAsync(
            () => SendOrQueueAsync("CHARGE", orderId, BuildPayloadJson("charge", charge), cancellationToken),
            cancellationToken).ConfigureAwait(false);
    }

    public async Task HandleVisibilityChangedAsync(bool isVisible, CancellationToken cancellationToken)
    {
        EnsureInitialized();
        await TakeTurnAsync(async () =>
        {
            if (isVisible == (_backgroundSince == null))
                return;

            _backgroundSince = isVisible ? null : GetCurrentTimeMilliseconds();
            if (isVisible && _sessionId == "")
                await StartNewSessionAsync(cancellationToken).ConfigureAwait(false);
        }, cancellationToken).ConfigureAwait(false);
    }

    public async Task TickAsync(CancellationToken cancellationToken)
    {
        EnsureInitialized();
        if (!IsStepDue())
            return;

        await TakeTurnAsync(async () =>
        {
            // The turn may have been long in coming.
            if (!IsStepDue())
                return;

            if (_backgroundSince != null)
                _sessionId = "";
            else if (_sessionId == "")
                await StartNewSessionAsync(cancellationToken).ConfigureAwait(false);
            else
                await RunPeriodicallyAsync(cancellationToken).ConfigureAwait(false);
        }, cancellationToken).ConfigureAwait(false);
    }

    public void Dispose() => _disposed = true;

    bool IsStepDue()
    {
        var now = GetCurrentTimeMilliseconds();
        return _backgroundSince is { } since
            ? now - since > SessionResetIntervalMilliseconds
            : now >= _nextPeriodicRunTime;
    }

    async Task RunPeriodicallyAsync(CancellationToken cancellationToken)
    {
        ScheduleNextRun();
        await RetryQueuedMessagesAsync(cancellationToken).ConfigureAwait(false);
        await SendOrQueueAsync("LIVENESS", _sessionId, BuildPayloadJson("liveness"), cancellationToken).ConfigureAwait(false);
    }

    Task StartNewSessionAsync(CancellationToken cancellationToken)
    {
        BeginSession();
        return SendAppStartAsync(cancellationToken);
    }

    void BeginSession()
    {
        _sessionId = _uuidFactory();
        ScheduleNextRun();
    }

    Task SendAppStartAsync(CancellationToken cancellationToken) =>
        SendOrQueueAsync("APP_START", _deviceId, BuildPayloadJson("appStart"), cancellationToken);

    void ScheduleNextRun() => _nextPeriodicRunTime = GetCurrentTimeMilliseconds() + PeriodicRunIntervalMilliseconds;

    long GetCurrentTimeMilliseconds() => _utcNowProvider().ToUnixTimeMilliseconds();

    string ReadOrCreateDeviceId()
    {
        if (!string.IsNullOrWhiteSpace(_snapshot.DeviceId))
            return _snapshot.DeviceId;
        var stored = _nativeStore.GetOrCreateDeviceId();
        return string.IsNullOrWhiteSpace(stored) ? _uuidFactory() : stored;
    }

    void PersistInitializeState()
    {
        WriteStoredValue("appKey", _appKey);
        WriteStoredValue("apiUrl", _apiUrl);
        WriteStoredValue("appName", _appName);
        WriteStoredValue("appVersion", _appVersion);
        WriteStoredValue("deviceId", _deviceId);
        WriteStoredValue("systemSnapshot", SerializeSystemSnapshot(_snapshot));
    }

    void SetUser(string gameUserId, string platformUserId)
    {
        _gameUserId = gameUserId;
        _platformUserId = platformUserId;
        WriteStoredValue("currentGameUserId", gameUserId);
        WriteStoredValue("currentPlatformUserId", platformUserId);
    }

    void WriteStoredValue(string name, string value) => _nativeStore.WriteValue("vantora.analytics." + name, value);

    void EnsureInitialized()
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        if (!_initialized)
            throw new InvalidOperationException("Analytics native parity coordinator has not completed initialization.");
    }

    async Task TakeTurnAsync(Func<Task> work, CancellationToken cancellationToken)
    {
        await _dispatchGate.WaitAsync(cancellationToken).ConfigureAwait(false);
        try
        {
            ObjectDisposedException.ThrowIf(_disposed, this);
            await work().ConfigureAwait(false);
        }
        finally
        {
            _dispatchGate.Release();
        }
    }
}
