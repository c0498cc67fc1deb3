namespace Vantora.Core;

/// <summary>The core's one door to the platform's pages. Remembers what the open page is for, and turns its closing into the flow's outcome.</summary>
public sealed class SdkCoreFlowCoordinator : IDisposable
{
    private const string Source = nameof(SdkCoreFlowCoordinator);
    private const string EmbedScriptPattern = "gameSDK.setState('{0}','{1}' ,'{2}' ,'{3}' ,'{4}' , '{5}' , '{6}', '{7}', '{8}');";

    private readonly SdkCoreStartupState _startupState;
    private readonly SdkCoreSessionState _sessionState;
    private readonly SdkCoreEventRelay _eventRelay;
    private readonly Func<bool> _supportsAccelerometer;
    private readonly ITokenService? _tokenService;
    private readonly IWebViewUrlProvider? _webViewUrlProvider;
    private readonly IWebViewBridge? _webViewBridge;
    private Action? _webViewLoginCompletedAction;
    private Action? _webViewLoginCanceledAction;
    private Action? _webViewGuestBindCompletedAction;
    private Action? _webViewGuestBindCanceledAction;
    private bool _isCoreEventListenerRegistered;
    private bool _isWebViewCloseListenerRegistered;

    public SdkCoreFlowCoordinator(
        SdkCoreStartupState startupState,
        SdkCoreSessionState sessionState,
        SdkCoreEventRelay eventRelay,
        ITokenService? tokenService,
        IWebViewUrlProvider? webViewUrlProvider,
        IWebViewBridge? webViewBridge,
        Func<bool>? supportsAccelerometer)
    {
        _startupState = startupState;
        _sessionState = sessionState;
        _eventRelay = eventRelay;
        _tokenService = tokenService;
        _webViewUrlProvider = webViewUrlProvider;
        _webViewBridge = webViewBridge;
        _supportsAccelerometer = supportsAccelerometer ?? (() => _startupState.SupportsAccelerometer);
    }

    public bool IsFloatingButtonAccountWebViewSession => _sessionState.IsFloatingButtonAccountWebViewSession;

    /// <summary>A page has sent the player to the browser; the way back is a link into the app. Holds until it came, or another page opens.</summary>
    internal bool AwaitsReturnFromBrowser { get; set; }

    public void OpenLoginUrl() => _ = OpenLoginPageAsync();

    public Task OpenAccountUrl() => OpenWebViewAsync(new SdkWebViewOpenRequest { IsFloatingButtonAccountWebView = true });

    public Task OpenGuestAccountBindUrl() => OpenWebViewAsync(new SdkWebViewOpenRequest { StartGuestBindSession = true });

    public Task OpenPaymentUrl() => OpenWebViewAsync(new SdkWebViewOpenRequest { Page = WebViewPage.Payment });

    public async Task OpenWebViewAsync(SdkWebViewOpenRequest request)
    {
        ApplyWebViewOpenRequest(request);
        await RequireBridge().OpenUrl(_webViewUrlProvider?.GetUrl(request.Page) ?? "");
    }

    public void CloseWebView()
    {
        var bridge = RequireBridge();

        // The view reports its closing also when the SDK asked for it; that report is not the player's.
        StopListeningForClose();
        _ = bridge.Close();
        _sessionState.IsFloatingButtonAccountWebViewSession = false;
        CancelPendingFlows();
        RaiseWebViewClosed();
    }

    public void UpdateFrameSize(float x, float y, float width, float height) => RequireBridge().SetWebViewSize(x, y, width, height);

    /// <summary>Hands the current session to the bridge, for the next script that it runs.</summary>
    public void SetWebViewBridgeEmbedData() => ApplyWebViewEmbedData(BuildWebViewEmbedData());

    public void RegisterWebViewLoginCompletedListener(Action? action) => Register(ref _webViewLoginCompletedAction, action);
    public void RegisterWebViewLoginCanceledListener(Action? action) => Register(ref _webViewLoginCanceledAction, action);
    public void RegisterGuestBindCompletedListener(Action? action) => Register(ref _webViewGuestBindCompletedAction, action);
    public void RegisterGuestBindCanceledListener(Action? action) => Register(ref _webViewGuestBindCanceledAction, action);

    public void RaiseWebViewLoginCompleted() => _eventRelay.RaiseWebViewLoginCompleted(Source);
    public void RaiseWebViewLoginCanceled() => _eventRelay.RaiseWebViewLoginCanceled(Source);
    public void RaiseGuestBindGameAccountCompleted() => _eventRelay.RaiseGuestBindGameAccountCompleted(Source);
    public void RaiseGuestBindGameAccountCanceled() => _eventRelay.RaiseGuestBindGameAccountCanceled(Source);
    public void RaiseWebViewClosed() => _eventRelay.RaiseWebViewClosed(Source);
    public void RaiseFloatingButtonShow() => _eventRelay.RaiseFloatingButtonShow(Source);
    public void RaiseFloatingButtonHide() => _eventRelay.RaiseFloatingButtonHide(Source);

    public void StartWebViewLoginSession() => _sessionState.IsWebViewLoginSession = true;
    public void StopWebViewLoginSession() => _sessionState.IsWebViewLoginSession = false;
    public bool IsWebViewLoginSession() => _sessionState.IsWebViewLoginSession;
    public void StartGuestAccountBindSession() => _sessionState.IsGuestAccountBindSession = true;
    public void StopGuestAccountBindSession() => _sessionState.IsGuestAccountBindSession = false;
    public bool IsGuestAccountBindSession() => _sessionState.IsGuestAccountBindSession;

    public IWebViewBridge? GetWebViewBridge() => _webViewBridge;

    public void Dispose()
    {
        _webViewLoginCompletedAction = null;
        _webViewGuestBindCompletedAction = null;
        Take(ref _webViewLoginCanceledAction)?.Invoke();
        Take(ref _webViewGuestBindCanceledAction)?.Invoke();
        if (_isCoreEventListenerRegistered) _eventRelay.OnEvent -= OnCoreEvent;
        _isCoreEventListenerRegistered = false;
        StopListeningForClose();
        if (IsWebViewLoginSession())
            _ = _webViewBridge?.Close();
        CancelPendingFlows();
        _sessionState.IsFloatingButtonAccountWebViewSession = false;
    }

    private async Task OpenLoginPageAsync()
    {
        try
        {
            await OpenWebViewAsync(new SdkWebViewOpenRequest { StartLoginSession = true });
        }
        catch (Exception)
        {
            // A login page that never opens can't be closed either: whoever waits for it must hear of its end.
            if (IsWebViewLoginSession()) OnWebViewInitiativeClosed();
        }
    }

    private void ApplyWebViewOpenRequest(SdkWebViewOpenRequest request)
    {
        AwaitsReturnFromBrowser = false;
        if (_sessionState.NeedsFirstWebViewReload)
        {
            _sessionState.NeedsFirstWebViewReload = false;
            _webViewBridge?.ScheduleReloadAfterNextLoad();
        }

        SetWebViewBridgeEmbedData();
        var startsFlow = request.StartLoginSession || request.StartGuestBindSession;
        _sessionState.IsFloatingButtonAccountWebViewSession = request.IsFloatingButtonAccountWebView && !startsFlow;
        if (request.StartLoginSession) StartWebViewLoginSession();
        else if (request.StartGuestBindSession) StartGuestAccountBindSession();
        if (startsFlow || request.StartCloseListener) ListenForClose();
    }

    private SdkWebViewEmbedData BuildWebViewEmbedData() => new()
    {
        GameId = _startupState.GameId,
        Schema = _startupState.Schema,
        GameAccountId = _sessionState.GameAccountId,
        DeviceId = _tokenService?.GetDeviceId().result ?? "",
        Language = _sessionState.Language.ToString(),
        AccessToken = _tokenService?.GetAccessToken().result ?? "",
        RefreshToken = _tokenService?.GetRefreshToken().result ?? "",
        IsSupportAcceleration = _startupState.Platform != "WebGL" && !_startupState.IsZembra && _supportsAccelerometer(),
        ScriptPattern = EmbedScriptPattern,
    };

    private void ApplyWebViewEmbedData(SdkWebViewEmbedData data) => _webViewBridge?.SetEmbedData(
        data.GameId,
        data.Schema,
        data.GameAccountId,
        data.DeviceId,
        data.Language,
        data.AccessToken,
        data.RefreshToken,
        data.IsSupportAcceleration,
        data.ScriptPattern);

    private void OnWebViewInitiativeClosed()
    {
        StopListeningForClose();
        CancelPendingFlows();
        RaiseWebViewClosed();
    }

    private void CancelPendingFlows()
    {
        if (IsWebViewLoginSession())
        {
            StopWebViewLoginSession();
            RaiseWebViewLoginCanceled();
        }

        if (IsGuestAccountBindSession())
        {
            StopGuestAccountBindSession();
            RaiseGuestBindGameAccountCanceled();
        }
    }

    private void ListenForClose()
    {
        if (_isWebViewCloseListenerRegistered || _webViewBridge is null) return;
        _webViewBridge.OnWebViewClosed += OnWebViewInitiativeClosed;
        _isWebViewCloseListenerRegistered = true;
    }

    private void StopListeningForClose()
    {
        if (!_isWebViewCloseListenerRegistered || _webViewBridge is null) return;
        _webViewBridge.OnWebViewClosed -= OnWebViewInitiativeClosed;
        _isWebViewCloseListenerRegistered = false;
    }

    private void Register(ref Action? slot, Action? action)
    {
        if (action is null) return;
        slot = action;
        if (_isCoreEventListenerRegistered) return;
        _eventRelay.OnEvent += OnCoreEvent;
        _isCoreEventListenerRegistered = true;
    }

    /// <summary>Emptied before it runs, so that an action that raises another event doesn't run twice.</summary>
    private void OnCoreEvent(SdkCoreEvent coreEvent)
    {
        var action = coreEvent.Kind switch
        {
            SdkCoreEventKind.WebViewLoginCompleted => Take(ref _webViewLoginCompletedAction),
            SdkCoreEventKind.WebViewLoginCanceled => Take(ref _webViewLoginCanceledAction),
            SdkCoreEventKind.GuestBindGameAccountCompleted => Take(ref _webViewGuestBindCompletedAction),
            SdkCoreEventKind.GuestBindGameAccountCanceled => Take(ref _webViewGuestBindCanceledAction),
            _ => null,
        };
        action?.Invoke();
    }

    private static Action? Take(ref Action? slot)
    {
        var action = slot;
        slot = null;
        return action;
    }

    private IWebViewBridge RequireBridge() => _webViewBridge ??
        throw new InvalidOperationException("IWebViewBridge is required for SdkCoreFlowCoordinator.");
}
