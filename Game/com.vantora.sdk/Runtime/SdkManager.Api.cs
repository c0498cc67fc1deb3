namespace Vantora;

using Hollix;
using Vantora.Core;

public sealed partial class SdkManager
{
    public bool IsAuthenticated => _isInitialized && _core?.GetLoginState() is { isSuccess: true, result: true };

    public string? DeviceId => _core?.GetDeviceId() is { isSuccess: true } id ? id.result : null;

    public int GameId
    {
        get => _inputState.GetCurrentInputs(_core).GameId;
        set
        {
            _inputState.SetGameId(value, _core);
            Log.Info($"{TAG} GameId set to {value}.");
        }
    }

    public Language Language
    {
        get => _inputState.GetCurrentInputs(_core).Language;
        set
        {
            _inputState.SetLanguage(value, _core);
            Log.Info($"{TAG} Language set to {value}.");
        }
    }

    public async Task<SdkResult<SdkUserProfile>> LoginAsync(CancellationToken cancellationToken = default)
    {
        if (cancellationToken.IsCancellationRequested)
            return Canceled<SdkUserProfile>("Login");
        if (_core is not { } core)
            return SdkResult<SdkUserProfile>.Failure(ErrorCode.Init_Required);
        return CompleteLogin(await core.LoginAndRefreshUserAsync());
    }

    /// <summary>For test automation: only a browser build takes such a token.</summary>
    public async Task<SdkResult<SdkUserProfile>> LoginWithAutomationV1TokenAsync(string? v1Token, CancellationToken cancellationToken = default)
    {
        if (cancellationToken.IsCancellationRequested)
            return Canceled<SdkUserProfile>("Automation login");
        if (_core is not { } core)
            return SdkResult<SdkUserProfile>.Failure(ErrorCode.Init_Required);
        return CompleteLogin(await core.LoginWithAutomationV1TokenAndRefreshUserAsync(v1Token));
    }

    /// <summary>Whatever the platform answers, this device forgets the player.</summary>
    public async Task<SdkResult> LogoutAsync(CancellationToken cancellationToken = default)
    {
        if (cancellationToken.IsCancellationRequested)
            return Canceled("Logout");
        if (_core is not { } core)
            return SdkResult.Failure(ErrorCode.Init_Required);

        var logout = SdkManagerResultMapper.ToSdkResult(await core.LogoutAsync());
        IsFloatingActionButtonVisible = false;
        ForgetUser();
        if (!logout.IsSuccess && IsAuthenticated)
            return SdkResult.Failure(SdkManagerResultMapper.ToErrorResult(logout, ErrorCode.LogOut_Failed));
        if (!logout.IsSuccess)
            Log.Warning($"{TAG} Remote logout failed after local session cleanup: {logout.Message}");
        Log.Info(logout.IsSuccess ? $"{TAG} Logout succeeded." : $"{TAG} Logout completed after local session cleanup.");
        return SdkResult.Success();
    }

    public async Task<SdkResult<SdkUserProfile>> GetUserInfoAsync(CancellationToken cancellationToken = default)
    {
        if (cancellationToken.IsCancellationRequested)
            return Canceled<SdkUserProfile>("GetUserInfo");
        if (_core is not { } core)
            return SdkResult<SdkUserProfile>.Failure(ErrorCode.Init_Required);

        var user = await core.RefreshUserInfoAsync();
        if (!user.IsSuccess)
            return Failure(user, ErrorCode.Account_Info_Fetch_Failed);
        _user = user.Value;
        Publish(new SdkCoreEvent(SdkCoreEventKind.UserInfoUpdated, null, true, null, null), user);
        Log.Info($"{TAG} GetUserInfo succeeded.");
        return user;
    }

    public SdkResult<string> GetUserAccessToken() => ReadToken(nameof(GetUserAccessToken), core => core.GetAccessTokenForUser());
    public SdkResult<string> GetUserExchangeToken() => ReadToken(nameof(GetUserExchangeToken), core => core.GetExchangeTokenForUser());

    public SdkResult<string> GetUserRefreshToken() => ReadToken(nameof(GetUserRefreshToken), core => core.GetLoginState() switch
    {
        { isSuccess: false } state => new StringResult(false, "").WithErrorOf(state),
        { result: false } => new StringResult(false, "") { errorCode = ErrorCode.Login_Required },
        _ => core.RefreshToken,
    });

    /// <summary>The account of the game that this player's progress belongs to. The first one given counts.</summary>
    public void SetGameAccountId(string? gameAccountId)
    {
        if (string.IsNullOrWhiteSpace(gameAccountId))
        {
            Log.Warning($"{TAG} SetGameAccountId ignored: a non-empty game account id is required.");
            return;
        }
        if (EffectiveGameAccountId.Length > 0)
        {
            Log.Warning($"{TAG} SetGameAccountId ignored: a game account id is already set (for example from login or a prior SetGameAccountId).");
            return;
        }
        _inputState.SetGameAccountId(gameAccountId, _core);
        SynchronizeAnalyticsLogin();
        UpdateFloatingButton();
        Log.Info($"{TAG} SetGameAccountId applied.");
    }

    /// <summary>Links the game account to the platform account. A guest registers on a page for it, and may think better of it.</summary>
    public async Task<SdkResult<SdkUserProfile>> BindAccountAsync(string? gameAccountId, CancellationToken cancellationToken = default)
    {
        if (cancellationToken.IsCancellationRequested)
            return Canceled<SdkUserProfile>("BindAccount");
        if (_user.IsGameAccountLinked)
        {
            Log.Warning($"{TAG} BindAccount ignored: the user account is already linked to a game account.");
            return SdkResult<SdkUserProfile>.Success(_user);
        }
        if (string.IsNullOrWhiteSpace(gameAccountId))
            return SdkResult<SdkUserProfile>.Failure(ErrorCode.Account_Bind_Failed, nameof(ErrorCode.Game_Account_ID_Required));
        if (IsInitialized && _core!.GameAccountId is { Length: > 0 } known && known != gameAccountId)
            return SdkResult<SdkUserProfile>.Failure(ErrorCode.Account_Bind_Failed, nameof(ErrorCode.Account_Already_Bound));
        _inputState.SetGameAccountId(gameAccountId, _core);
        UpdateFloatingButton();
        if (_core is not { } core)
            return SdkResult<SdkUserProfile>.Failure(ErrorCode.Init_Required);

        _wasGuestBindingCanceled = false;
        var bound = await core.BindAccountAsync();
        if (!bound.IsSuccess && _wasGuestBindingCanceled)
            return SdkResult<SdkUserProfile>.Failure(ErrorCode.Account_Bind_Canceled, "Guest account binding canceled.");
        if (!bound.IsSuccess)
            return Failure(bound, ErrorCode.Account_Bind_Failed);
        _user = bound.Value;
        StartAnalyticsSession();
        UpdateFloatingButton();
        Log.Info($"{TAG} BindAccount succeeded.");
        return bound;
    }

    /// <summary>Succeeds when the page is open. Coins bought there are told as a change of the user's state.</summary>
    public async Task<SdkResult> OpenTopUpPageAsync(CancellationToken cancellationToken = default)
    {
        if (cancellationToken.IsCancellationRequested)
            return Canceled("OpenTopUpPage", ErrorCode.Transaction_Canceled);
        if (_core is not { } core)
            return SdkResult.Failure(ErrorCode.Init_Required);

        var opened = await SdkCoreManagerBehavior.OpenTopUpPageAsync(core);
        if (opened.IsSuccess)
            Log.Info($"{TAG} OpenTopUpPageAsync completed.");
        else
            Log.Warning($"{TAG} OpenTopUpPageAsync failed: {opened.Message}");
        return opened;
    }

    /// <summary>Here the platform reports its own sales; older games still ask for it.</summary>
    public Task<SdkResult> ReportTransactionForCompatAsync(SdkTransactionRecord record, CancellationToken cancellationToken = default)
    {
        if (cancellationToken.IsCancellationRequested)
            return Task.FromResult(Canceled("ReportTransaction"));
        if (!IsInitialized)
            return Task.FromResult(SdkResult.Failure(ErrorCode.Init_Required, "SDK is not initialized."));
        const string message = "Transaction reporting is not available.";
        Log.Warning($"{TAG} {message}");
        return Task.FromResult(SdkResult.Failure(ErrorCode.Mode_Not_Supported, message));
    }

    static SdkResult Canceled(string operation, ErrorCode code = ErrorCode.Unknown)
    {
        Log.Info($"{TAG} {operation} canceled.");
        return SdkResult.Failure(code, $"{operation} canceled.");
    }

    static SdkResult<T> Canceled<T>(string operation) => SdkResult<T>.Failure(Canceled(operation).Error);

    static SdkResult<SdkUserProfile> Failure(SdkResult<SdkUserProfile> result, ErrorCode fallback) =>
        SdkResult<SdkUserProfile>.Failure(SdkManagerResultMapper.ToErrorResult(result, fallback));

    SdkResult<SdkUserProfile> CompleteLogin(SdkResult<SdkUserProfile> login)
    {
        if (!login.IsSuccess)
            return Failure(login, ErrorCode.Login_LoggedFailed);
        _user = login.Value;
        StartAnalyticsSession();
        ShowFloatingButtonUnlessLocked();
        Log.Info($"{TAG} Login succeeded.");
        return login;
    }

    /// <summary>A token never gets into the log, only its length.</summary>
    SdkResult<string> ReadToken(string operation, Func<SdkCore, StringResult> read)
    {
        if (_core is not { } core)
            return SdkResult<string>.Failure(ErrorCode.Init_Required);
        var token = SdkManagerResultMapper.ToSdkResult(read(core));
        Log.Info(token.IsSuccess
            ? $"{TAG} {operation} succeeded (tokenLength={token.Value?.Length ?? 0})."
            : $"{TAG} {operation} failed (errorCode={token.ErrorCode}).");
        return token;
    }
}
