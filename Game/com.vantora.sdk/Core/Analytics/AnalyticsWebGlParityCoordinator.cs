/*
 * Drives page telemetry from calls to TickAsync, after InitializeAsync has read the page's info
 * and its lasting id. LoginAsync and ChargeAsync send at once; a tick first handles the retries in
 * memory and then, when due, the periodic run. That run ends the session of a page long out of
 * sight, starts a new session if there is none, or else retries stored events and sends a liveness
 * event. Browser lifecycle events send nothing themselves: they only change the visibility fields
 * that the periodic run reads.
 */
namespace Vantora.Analytics;

/// <summary>
/// Telemetry of a build that runs in a web page: the same four events as the native pipeline sends, with the page's
/// storage for a memory and the page's focus for visibility. It belongs to the main thread.
/// </summary>
public sealed partial class AnalyticsWebGlParityCoordinator : IAnalyticsPipeline
{
    /// <summary>
    /// Taken from the native coordinator, as are the constants below that refer to it, so a change
    /// there also changes the behaviour here.
    /// </summary>
    public const string DefaultApiUrl = AnalyticsNativeParityCoordinator.DefaultApiUrl;
    public const long InitialRetryDelayMilliseconds = 1000;
    public const long PeriodicRunIntervalMilliseconds = AnalyticsNativeParityCoordinator.PeriodicRunIntervalMilliseconds;
    public const long SessionResetIntervalMilliseconds = AnalyticsNativeParityCoordinator.SessionResetIntervalMilliseconds;
    public const int MaxQueueRetryCount = AnalyticsNativeParityCoordinator.MaxQueueRetryCount;
    public const string DefaultLanguageCode = AnalyticsNativeParityCoordinator.DefaultLanguageCode;
    const string SystemStoreName = "System";
    const string UuidKey = "uuid";
    const string UnknownValue = "Unknown";

    readonly string _appKey;
    /// <summary>
    /// Only reported through ApiUrl; the send delegate receives just the body and the token.
    /// </summary>
    readonly string _apiUrl;
    readonly string _appName;
    readonly string _appVersion;
    readonly IAnalyticsBrowserCapabilityBridge _browserCapabilityBridge;
    readonly Func<string, CancellationToken, Task<string?>> _sendPayloadAsync;
    readonly Action<string> _logInfo;
    readonly Action<string> _logWarn;
    readonly Func<DateTimeOffset> _utcNowProvider;
    readonly Func<string> _uuidFactory;
    readonly bool _enableVerboseDiagnostics;
    readonly string _dispatchMode;

    /// <summary>
    /// Read during InitializeAsync and not refreshed by ticks, so later events repeat the screen,
    /// language and network of that moment.
    /// </summary>
    AnalyticsBrowserRuntimeInfoSnapshot? _runtimeInfo;
    string _persistentUuid = "";
    /// <summary>Empty from the reset of a session to the start of the next.</summary>
    string _sessionId = "";
    string _gameUserId = "";
    string _platformUserId = "";
    bool _initialized;
    bool _disposed;
    /// <summary>
    /// Keeps a second tick out while the first one is waiting for a send or for the storage.
    /// </summary>
    bool _tickInFlight;
    /// <summary>Shown signals less hidden ones; the page is in sight from 0 up. Null before the first signal.</summary>
    int? _shownState;
    /// <summary>When the page went out of sight; null while it is in sight.</summary>
    long? _toBackgroundTime;
    long _nextPeriodicRunTime;

    public AnalyticsWebGlParityCoordinator(string? appKey, string? apiUrl, string? appName, string? appVersion,
        IAnalyticsBrowserCapabilityBridge browserCapabilityBridge, Func<string, CancellationToken, Task<string?>> sendPayloadAsync,
        Action<string>? logInfo, Action<string>? logWarn, Func<DateTimeOffset>? utcNowProvider, Func<string>? uuidFactory,
        bool enableVerboseDiagnostics, string? dispatchMode)
    {
        if (string.IsNullOrWhiteSpace(appKey))
            throw new ArgumentException("Analytics WebGL parity coordinator requires a non-empty app key.", nameof(appKey));
        ArgumentNullException.ThrowIfNull(browserCapabilityBridge);
        ArgumentNullException.ThrowIfNull(sendPayloadAsync);

        _appKey = appKey.Trim();
        _apiUrl = string.IsNullOrWhiteSpace(apiUrl) ? DefaultApiUrl : apiUrl.Trim();
        _appName = appName ?? "";
        _appVersion = appVersion ?? "";
        _browserCapabilityBridge = browserCapabilityBridge;
        _sendPayloadAsync = sendPayloadAsync;
        // Missing loggers become empty actions, so the other methods can call them without a
        // check.
        _logInfo = logInfo ?? (_ => { });
        _logWarn = logWarn ?? (_ => { });
        _utcNowProvider = utcNowProvider ?? (() => DateTimeOffset.UtcNow);
        _uuidFactory = uuidFactory ?? (() => Guid.NewGuid().ToString());
        _enableVerboseDiagnostics = enableVerboseDiagnostics;
        _dispatchMode = string.IsNullOrWhiteSpace(dispatchMode) ? "network" : dispatchMode.Trim();
        // Subscribed from construction on, so focus changes that come before or during
        // InitializeAsync are counted already.
        _browserCapabilityBridge.LifecycleEventReceived += HandleLifecycleEvent;
    }

    public string ApiUrl => _apiUrl;
    public string PersistentUuid => _persistentUuid;
    public string SessionId => _sessionId;

    public async Task InitializeAsync(CancellationToken cancellationToken)
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        _runtimeInfo = await _browserCapabilityBridge.GetRuntimeInfoAsync(cancellationToken);
        _persistentUuid = await GetOrCreatePersistentUuidAsync(cancellationToken);
        // The first periodic run comes a full interval later, since appStart goes out right below.
        _nextPeriodicRunTime = GetCurrentTimeMilliseconds() + PeriodicRunIntervalMilliseconds;
        // Set before the first send, so a login made while appStart is under way is accepted. If
        // the bridge throws above, it stays false and ticks do nothing.
        _initialized = true;
        await StartNewSessionAsync(cancellationToken);
    }

    public async Task LoginAsync(string? gameUserId, string? platformUserId, CancellationToken cancellationToken)
    {
        EnsureInitialized();
        // A blank id sends nothing and leaves the current user in place.
        if (string.IsNullOrWhiteSpace(gameUserId))
            return;
        // Both ids must be stored before the body is built, because BuildPayloadJson reads them
        // from the fields.
        _gameUserId = gameUserId;
        _platformUserId = platformUserId ?? "";
        await SendWithSingleRetryFallbackAsync(BuildPayloadJson("login"), cancellationToken);
    }

    /// <summary>
    /// Sends no event; bodies built from now on carry empty user ids, while those already queued
    /// keep theirs.
    /// </summary>
    public void Logout()
    {
        if (_disposed)
            return;
        _gameUserId = "";
        _platformUserId = "";
    }

    public async Task ChargeAsync(string? orderId, string? currencyCode, int amount, string? product, CancellationToken cancellationToken)
    {
        EnsureInitialized();
        // An exception from this check or the next leaves before a body is built, so nothing is
        // sent or queued.
        AnalyticsChargeRules.Check("WebGL", _gameUserId, orderId, currencyCode, amount);
        if (string.IsNullOrWhiteSpace(product))
            throw new ArgumentException("Analytics WebGL charge requires a non-empty product name.", nameof(product));

        var charge = new AnalyticsChargeRequest { OrderId = orderId, CurrencyCode = currencyCode, Amount = amount, ProductId = product };
        await SendWithSingleRetryFallbackAsync(BuildPayloadJson("charge", charge), cancellationToken);
    }

    public async Task TickAsync(CancellationToken cancellationToken)
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        if (!_initialized || _tickInFlight)
            return;
        // One reading of the clock serves the whole tick, however long its sends take.
        var now = GetCurrentTimeMilliseconds();
        if (now < _nextPeriodicRunTime && !HasDueImmediateRetry(now))
            return;

        _tickInFlight = true;
        try
        {
            // Runs before the periodic part, so an event that fails here and moves to the stored
            // list may be tried again within the same tick.
            await ProcessImmediateRetriesAsync(now, cancellationToken);
            if (now >= _nextPeriodicRunTime)
                await RunPeriodicallyAsync(now, cancellationToken);
        }
        finally
        {
            // Reset even after an exception or a cancellation; otherwise each later tick would
            // return early.
            _tickInFlight = false;
        }
    }

    public void Dispose()
    {
        if (_disposed)
            return;
        // Set first, because the lifecycle handler and the public methods go by this flag.
        _disposed = true;
        _browserCapabilityBridge.LifecycleEventReceived -= HandleLifecycleEvent;
        // The bridge passed to the constructor is owned here and ends with the coordinator.
        _browserCapabilityBridge.Dispose();
        _delayedRetryCandidates.Clear();
    }

    async Task RunPeriodicallyAsync(long now, CancellationToken cancellationToken)
    {
        // Moved on before any await, so a run that throws waits a full interval too. It counts
        // from now and not from the old due time, so missed runs aren't made up.
        _nextPeriodicRunTime = now + PeriodicRunIntervalMilliseconds;
        // While the page is in sight the time is null and the comparison false. With an interval
        // of 30000, a page hidden at 10000 keeps its session at 40000 and loses it at 40001.
        if (now - _toBackgroundTime > SessionResetIntervalMilliseconds)
        {
            // As long as the page stays hidden, later runs end here as well, without liveness
            // events or retries of the stored list.
            _sessionId = "";
            return;
        }
        // The first run after the page's return only starts a session; stored events and liveness
        // wait for the next run.
        if (_sessionId == "")
        {
            await StartNewSessionAsync(cancellationToken);
            return;
        }
        await RetryQueuedMessagesAsync(cancellationToken);
        await SendWithSingleRetryFallbackAsync(BuildPayloadJson("liveness"), cancellationToken);
    }

    Task StartNewSessionAsync(CancellationToken cancellationToken)
    {
        // The new id must be in place before the body is built, since appStart carries it.
        _sessionId = _uuidFactory();
        return SendWithSingleRetryFallbackAsync(BuildPayloadJson("appStart"), cancellationToken);
    }

    async Task<string> GetOrCreatePersistentUuidAsync(CancellationToken cancellationToken)
    {
        var stored = await _browserCapabilityBridge.GetValueAsync(SystemStoreName, UuidKey, cancellationToken);
        // A blank stored value counts as missing and is replaced by a new id.
        if (!string.IsNullOrWhiteSpace(stored))
            return stored;
        var created = _uuidFactory();
        // Saved before it is returned, so an exception from the storage stops the initialization.
        await _browserCapabilityBridge.SetValueAsync(SystemStoreName, UuidKey, created, cancellationToken);
        return created;
    }

    void HandleLifecycleEvent(AnalyticsBrowserLifecycleEvent? lifecycleEvent)
    {
        if (_disposed || lifecycleEvent == null)
            return;

        // The when clauses apply to VisibilityChanged alone; with a state other than visible or
        // hidden it matches no case and the count stays.
        switch (lifecycleEvent.Kind)
        {
            case AnalyticsBrowserLifecycleEventKind.Focus:
            case AnalyticsBrowserLifecycleEventKind.VisibilityChanged when IsState("visible"):
                OpenApp();
                break;
            case AnalyticsBrowserLifecycleEventKind.Blur:
            case AnalyticsBrowserLifecycleEventKind.PageHide:
            case AnalyticsBrowserLifecycleEventKind.VisibilityChanged when IsState("hidden"):
                CloseApp();
                break;
        }

        bool IsState(string state) => state.Equals(lifecycleEvent.VisibilityState, StringComparison.OrdinalIgnoreCase);
    }

    void OpenApp()
    {
        // Null plus 1 is still null, so the first signal gives 0; after that the count rises by
        // one.
        _shownState = _shownState + 1 ?? 0;
        if (_shownState >= 0)
            _toBackgroundTime = null;
    }

    void CloseApp()
    {
        // A blur followed by a hidden signal takes 0 to -2, and both a visible and a focus signal
        // are then needed to get back to 0.
        _shownState = _shownState - 1 ?? -1;
        // Each further signal below 0 renews the time, so the session interval runs from the last
        // of them.
        if (_shownState < 0)
            _toBackgroundTime = GetCurrentTimeMilliseconds();
    }

    long GetCurrentTimeMilliseconds() => _utcNowProvider().ToUnixTimeMilliseconds();

    void EnsureInitialized()
    {
        // Checked first, so a disposed coordinator reports its disposal even if it was never
        // initialized.
        ObjectDisposedException.ThrowIf(_disposed, this);
        if (!_initialized)
            throw new InvalidOperationException("Analytics WebGL parity coordinator has not completed initialization.");
    }
}
