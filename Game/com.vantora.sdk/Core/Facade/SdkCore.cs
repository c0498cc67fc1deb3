namespace Vantora.Core;

/// <summary>The one object through which a host reaches the platform. Start and end are in the other half of this class.</summary>
public sealed partial class SdkCore :
    ISdkCore, ISdkLifecycle, IDisposable, ISdkEventSource, ISdkContext, ISdkAuth, ISdkAccountBinding, ISdkWebView
{
    public event Action<SdkCoreEvent>? EventRaised;

    public int GameId => _startupState.GameId;
    public string GameAccountId => _sessionState.GameAccountId;
    public Language Language => _sessionState.Language;

    public StringResult DeviceId => Running is { } running
        ? running.TokenService.GetDeviceId()
        : new StringResult(true, _startupState.DeviceId);

    public BooleanResult IsLoggedIn => Running is { } running
        ? running.LoginService.IsLoggedIn()
        : new BooleanResult(false, false) { errorCode = ErrorCode.Init_Required };

    public StringResult AccessToken => Running?.TokenService.GetAccessToken() ?? NotStarted();
    public StringResult RefreshToken => Running?.TokenService.GetRefreshToken() ?? NotStarted();
    public StringResult ExchangeToken => Running?.TokenService.GetExchangeCoinToken() ?? NotStarted();

    /// <summary>The services, once the start is complete.</summary>
    private DefaultSdkComposition? Running => _lifecycleState.IsInitialized ? _composition : null;

    public Task<SdkResult<SdkUserProfile>> LoginAndRefreshUserAsync() => SdkCoreManagerBehavior.LoginAndRefreshUserAsync(this);
    public Task<SdkResult<SdkUserProfile>> RefreshUserInfoAsync() => SdkCoreManagerBehavior.RefreshUserInfoAsync(this);
    public Task<SdkResult<SdkUserProfile>> BindAccountAsync() => SdkCoreManagerBehavior.BindAccountAsync(this);
    public Task<ActionResult> BeginGuestAccountBindingAsync() => SdkCoreFacadeBehavior.BeginGuestAccountBindingAsync(this);
    public StringResult GetAccessTokenForUser() => SdkCoreFacadeBehavior.GetAccessTokenForUser(this);
    public StringResult GetExchangeTokenForUser() => SdkCoreFacadeBehavior.GetExchangeTokenForUser(this);
    public BooleanResult GetLoginState() => IsLoggedIn;
    public StringResult GetDeviceId() => DeviceId;
    public StringResult GetRefreshToken() => RefreshToken;

    public void SynchronizeInputs(SdkCoreInputSnapshot? inputs)
    {
        if (inputs is null) return;
        _startupState.GameId = inputs.GameId;
        _sessionState.GameAccountId = inputs.GameAccountId ?? "";
        _sessionState.Language = inputs.Language;
        _startupState.DeviceId = inputs.DeviceId ?? "";
    }

    public SdkCoreInputSnapshot GetInputs() => new()
    {
        GameId = _startupState.GameId,
        GameAccountId = _sessionState.GameAccountId,
        Language = _sessionState.Language,
        DeviceId = _startupState.DeviceId,
    };

    public async Task<LoginResult> LoginAsync()
    {
        var start = await EnsureInitializationCompletedAsync();
        return start.isSuccess ? await Services.LoginService.Login() : new LoginResult(false).WithErrorOf(start);
    }

    public async Task<LogoutResult> LogoutAsync()
    {
        var start = await EnsureInitializationCompletedAsync();
        if (!start.isSuccess) return new LogoutResult(false).WithErrorOf(start);
        _sessionState.GameAccountId = "";
        return await Services.LoginService.Logout();
    }

    public async Task<VantoraUserResult> GetUserInfoAsync()
    {
        var start = await EnsureInitializationCompletedAsync();
        if (!start.isSuccess) return new VantoraUserResult(false).WithErrorOf(start);
        var services = Services;
        var user = await services.UserInfoService.FetchUserInfoAsync();
        if (!user.isSuccess) return new VantoraUserResult(false).WithErrorOf(user);
        var binding = await services.UserBindingService.GetBindingState();
        if (!binding.isSuccess) return new VantoraUserResult(false).WithErrorOf(binding);
        return SdkCoreResultMapper.ToUserResult(user, binding);
    }

    public async Task<VantoraUserResult> GetUserInfoWithKnownBindingAsync(UserBindingResult? knownBinding)
    {
        var start = await EnsureInitializationCompletedAsync();
        if (!start.isSuccess) return new VantoraUserResult(false).WithErrorOf(start);
        var user = await Services.UserInfoService.FetchUserInfoAsync();
        if (!user.isSuccess) return new VantoraUserResult(false).WithErrorOf(user);
        return SdkCoreResultMapper.ToUserResult(user, knownBinding);
    }

    public async Task<ActionResult> BindGuestAccountAsync()
    {
        await EnsureInitializationCompletedOrThrowAsync();
        return await Services.UserBindingService.BindingGuestUser();
    }

    public async Task<UserBindingResult> BindPlatformAccountAsync()
    {
        var start = await EnsureInitializationCompletedAsync();
        return start.isSuccess
            ? await Services.UserBindingService.BindingPlatformUser()
            : new UserBindingResult(false).WithErrorOf(start);
    }

    public async Task<UserBindingResult> GetAccountBindingStateAsync()
    {
        var start = await EnsureInitializationCompletedAsync();
        return start.isSuccess
            ? await Services.UserBindingService.GetBindingState()
            : new UserBindingResult(false).WithErrorOf(start);
    }

    public Task OpenTopUpPageAsync() => OpenWebViewAsync(WebViewPage.Payment);

    public async Task OpenWebViewAsync(WebViewPage page)
    {
        await EnsureInitializationCompletedOrThrowAsync();
        var flow = Services.FlowCoordinator;
        await (page == WebViewPage.Payment ? flow.OpenPaymentUrl() : flow.OpenAccountUrl());
    }

    public Task CloseWebViewAsync()
    {
        CloseWebView();
        return Task.CompletedTask;
    }

    public void CloseWebView() => _composition?.FlowCoordinator.CloseWebView();

    public void SetWebViewSize(float x, float y, float width, float height) =>
        _composition?.FlowCoordinator.UpdateFrameSize(x, y, width, height);

    public void DisposeMessageReceivers() => _composition?.DisposeReceivers();

    /// <summary>For test automation: only a browser build takes such a token.</summary>
    public async Task<SdkResult<SdkUserProfile>> LoginWithAutomationV1TokenAndRefreshUserAsync(string? v1Token)
    {
        var start = await EnsureInitializationCompletedAsync();
        ActionResult login = start.isSuccess ? await Services.LoginService.LoginWithAutomationV1TokenAsync(v1Token) : start;
        return login.isSuccess
            ? SdkManagerResultMapper.ToUserProfileResult(await GetUserInfoAsync())
            : SdkResult<SdkUserProfile>.Failure(login.errorCode, login.errorMessage?.ToString(), login.errorException);
    }

    private static StringResult NotStarted() => new(false, "") { errorCode = ErrorCode.Init_Required };
}
