namespace Vantora.Core;

public sealed partial class LoginService : ILoginService
{
    private readonly ITokenService _tokenService;
    private readonly IUserInfoService _userInfoService;
    private readonly ILogger _logger;
    private readonly SynchronizationContext? _callbackContext = SynchronizationContext.Current;
    private readonly SdkCoreStartupState _startupState;
    private readonly SdkCoreSessionState _sessionState;
    private readonly SdkCoreFlowCoordinator? _flowCoordinator;
    private readonly CancellationToken _externalCancellationToken;
    private readonly IZembraBridge? _zembraBridge;
    private readonly IWebViewBridge? _webViewBridge;
    private readonly TimeProvider _clock;
    private readonly TimeSpan _refreshInterval = TimeSpan.FromHours(12);
    private bool _isLoggedIn;

    /// <summary>Present while a login waits for the login page.</summary>
    private CancellationTokenSource? _loginCtx;
    private CancellationTokenSource? _scheduleRefreshTokenCts;

    public LoginService(
        ITokenService tokenService,
        IUserInfoService userInfoService,
        ILogger? logger,
        SdkCoreStartupState? startupState,
        SdkCoreSessionState? sessionState,
        SdkCoreFlowCoordinator? flowCoordinator,
        CancellationToken externalCancellationToken,
        IEndpointProvider? endpointResolver,
        IBrowserLauncher? browserLauncher,
        IZembraBridge? zembraBridge,
        IWebViewBridge? webViewBridge,
        TimeProvider? clock = null)
    {
        _tokenService = tokenService;
        _userInfoService = userInfoService;
        _logger = logger ?? new LoggerProvider("Vantora SDK").GetLogger("Login Service");
        _startupState = startupState ?? new SdkCoreStartupState(0, false);
        _sessionState = sessionState ?? new SdkCoreSessionState();
        _flowCoordinator = flowCoordinator;
        _externalCancellationToken = externalCancellationToken;
        _zembraBridge = zembraBridge;
        _webViewBridge = webViewBridge;
        _clock = clock ?? TimeProvider.System;
    }

    public LoginService(
        ITokenService tokenService,
        IUserInfoService userInfoService,
        ILogger? logger,
        CancellationToken externalCancellationToken,
        IEndpointProvider? endpointResolver,
        IBrowserLauncher? browserLauncher,
        IZembraBridge? zembraBridge,
        IWebViewBridge? webViewBridge)
        : this(
            tokenService, userInfoService, logger, null, null, null, externalCancellationToken,
            endpointResolver, browserLauncher, zembraBridge, webViewBridge)
    {
    }

    public event Action? OnUserLoggedIn;
    public event Action? OnUserLoggedOut;
    public event Action? OnTokenRenewed;

    public async Task<LoginResult> Login()
    {
        if (_isLoggedIn || _loginCtx is not null) return new LoginResult(false);
        await _tokenService.LoadSavedTokens();
        if (_startupState.IsWebPlayer) return await LoginFromEmbeddingPageAsync();
        return UsesWebViewLoginFlow() ? await LoginWithSavedSessionOrPageAsync() : await LoginInsideZembraAsync();
    }

    public async Task<LogoutResult> Logout()
    {
        var wasLoggedIn = _isLoggedIn;
        if (wasLoggedIn) _logger.Info("Logout start: clearing session state.");
        else _logger.Warn("Logout: not marked logged in; clearing tokens and cached user profile anyway.");

        await _tokenService.ClearTokens();
        await _tokenService.ClearSavedTokens();
        await _userInfoService.Clear();
        if (wasLoggedIn)
        {
            _isLoggedIn = false;
            _sessionState.NeedsFirstWebViewReload = false;
        }

        StopBackgroundWork();
        if (wasLoggedIn) OnUserLoggedOut?.Invoke();
        return new LogoutResult(true);
    }

    public BooleanResult IsLoggedIn() => new(true, _isLoggedIn);

    public BooleanResult RemoveAllUserLoggedOutListener()
    {
        OnUserLoggedOut = null;
        return new BooleanResult(true, true);
    }

    public BooleanResult RemoveAllUserLoggedInListener()
    {
        OnUserLoggedIn = null;
        return new BooleanResult(true, true);
    }

    public void InvokeOnUserLoggedIn() => OnUserLoggedIn?.Invoke();

    /// <summary>Ends a login that waits for its page, and the renewal of tokens.</summary>
    public void StopBackgroundWork()
    {
        Release(ref _loginCtx);
        Release(ref _scheduleRefreshTokenCts);
    }

    /// <summary>Neither a browser build nor the cloud-play platform has a login page of its own.</summary>
    private bool UsesWebViewLoginFlow() =>
        !_startupState.IsWebPlayer && !(_startupState is { Platform: "Android", IsZembra: true, IsEditor: false });

    private async Task<LoginResult> LoginWithSavedSessionOrPageAsync()
    {
        _logger.Info("Login flow-selected: WebView.");
        if (!string.IsNullOrWhiteSpace(_tokenService.GetRefreshToken().result))
        {
            _logger.Info("Login token-refresh: requested.");
            var renewal = await _tokenService.RenewTokens();
            if (renewal.isSuccess) return await CompleteLoginAfterCredentialsAsync(true);
            _logger.Warn("Login silent-restore: token renewal failed; opening WebView login.");
            await DropSessionAsync(renewal);
        }

        return await LoginThroughPageAsync();
    }

    private async Task<LoginResult> LoginThroughPageAsync(bool isRecovery = false)
    {
        if (await LoginWithWebViewAsync()) return await CompleteLoginAfterCredentialsAsync(false, isRecovery);
        return new LoginResult(false) { errorCode = ErrorCode.Login_Cancel };
    }

    private async Task<LoginResult> RecoverThroughPageAsync(ActionResult? failure)
    {
        await DropSessionAsync(failure);
        return await LoginThroughPageAsync(isRecovery: true);
    }

    /// <summary>A guest's saved tokens are the only key to the account: they go only when the platform refused them.</summary>
    private async Task DropSessionAsync(ActionResult? failure)
    {
        if (failure is { withoutVerdict: true }) await _tokenService.SaveTokens("", "");
        else await _tokenService.ClearSavedTokens();
        await _tokenService.ClearTokens();
    }

    /// <summary>Opens the login page and waits until the player is through, or has closed it.</summary>
    private async Task<bool> LoginWithWebViewAsync()
    {
        var flow = _flowCoordinator ??
            throw new InvalidOperationException("SdkCoreFlowCoordinator is required for WebView login flow.");
        var waiting = CancellationTokenSource.CreateLinkedTokenSource(_externalCancellationToken);
        _loginCtx = waiting;
        try
        {
            var outcome = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
            using var cancellation = waiting.Token.Register(() => outcome.TrySetResult(false));
            flow.RegisterWebViewLoginCompletedListener(() => outcome.TrySetResult(true));
            flow.RegisterWebViewLoginCanceledListener(() => outcome.TrySetResult(false));
            flow.OpenLoginUrl();
            if (await outcome.Task) return true;

            // The end of the SDK has closed the page with everything else.
            if (_externalCancellationToken.IsCancellationRequested) return false;

            // After a logout the next login may have opened its page already.
            if (_loginCtx is null || _loginCtx == waiting) await RequireWebViewBridge().Close();
            return false;
        }
        finally
        {
            if (_loginCtx == waiting) Release(ref _loginCtx);
        }
    }

    private async Task<LoginResult> CompleteLoginAfterCredentialsAsync(bool silentRenewSucceeded, bool isRecovery = false)
    {
        _logger.Info("Login user-info: requested.");
        var user = await _userInfoService.FetchUserInfoAsync();
        if (!user.isSuccess)
        {
            if (silentRenewSucceeded && UsesWebViewLoginFlow())
            {
                _logger.Warn("Login silent-restore: user info fetch failed after token renewal; opening WebView login.");
                return await RecoverThroughPageAsync(user);
            }

            _logger.Warn("Login user-info: failed.");
            return new LoginResult(false);
        }

        await _tokenService.SaveTokens("", "");
        var accessToken = _tokenService.GetAccessToken();
        var refreshToken = _tokenService.GetRefreshToken();
        var deviceId = _tokenService.GetDeviceId();
        if (!accessToken.isSuccess || !refreshToken.isSuccess || !deviceId.isSuccess)
        {
            _logger.Warn("Login: session tokens incomplete after user info; opening WebView login.");
            return UsesWebViewLoginFlow() && !isRecovery ? await RecoverThroughPageAsync(null) : new LoginResult(false);
        }

        _logger.Info("Login user-info: succeeded.");
        _isLoggedIn = true;
        if (silentRenewSucceeded) _sessionState.NeedsFirstWebViewReload = true;
        InvokeOnUserLoggedIn();
        StartRefreshSchedule();
        return new LoginResult(true)
        {
            accessToken = accessToken.result,
            refreshToken = refreshToken.result,
            deviceId = deviceId.result,
            userId = user.userId,
            isGuest = user.isGuest,
            coins = user.coins,
        };
    }

    private IWebViewBridge RequireWebViewBridge() => _webViewBridge ??
        throw new InvalidOperationException("IWebViewBridge is required for WebView login flow.");

    private static void Release(ref CancellationTokenSource? source)
    {
        var released = source;
        source = null;
        released?.Cancel();
        released?.Dispose();
    }
}
