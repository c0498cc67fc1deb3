namespace Vantora.Core;

/// <summary>The core as the game-facing manager uses it.</summary>
public interface ISdkCore
{
    Task<SdkResult<SdkUserProfile>> LoginAndRefreshUserAsync();
    Task<SdkResult<SdkUserProfile>> RefreshUserInfoAsync();
    Task<SdkResult<SdkUserProfile>> BindAccountAsync();
    void SynchronizeInputs(SdkCoreInputSnapshot? inputs);
    SdkCoreInputSnapshot GetInputs();
    BooleanResult GetLoginState();
    StringResult GetAccessTokenForUser();
    StringResult GetExchangeTokenForUser();
    StringResult GetDeviceId();
    Task<ActionResult> BeginGuestAccountBindingAsync();
    Task OpenTopUpPageAsync();

    /// <summary>Reads the user without asking the platform for a binding that the caller already has.</summary>
    Task<VantoraUserResult> GetUserInfoWithKnownBindingAsync(UserBindingResult? knownBinding);
}

public interface ISdkLifecycle
{
    Task<ActionResult> InitializeAsync();
}

public interface ISdkEventSource
{
    event Action<SdkCoreEvent>? EventRaised;
}

public interface ISdkContext
{
    int GameId { get; }
    string GameAccountId { get; }
    Language Language { get; }
    StringResult DeviceId { get; }
}

public interface ISdkAuth
{
    /// <summary>Read the value only after the success flag: before the start is complete this is a failure.</summary>
    BooleanResult IsLoggedIn { get; }
    StringResult AccessToken { get; }
    StringResult RefreshToken { get; }
    StringResult ExchangeToken { get; }
    Task<LoginResult> LoginAsync();
    Task<LogoutResult> LogoutAsync();

    /// <summary>The user's record joined with the linked game account.</summary>
    Task<VantoraUserResult> GetUserInfoAsync();
}

public interface ISdkAccountBinding
{
    Task<ActionResult> BindGuestAccountAsync();
    Task<UserBindingResult> BindPlatformAccountAsync();
    Task<UserBindingResult> GetAccountBindingStateAsync();
}

public interface ISdkWebView
{
    Task OpenWebViewAsync(WebViewPage page);
    Task CloseWebViewAsync();
    void SetWebViewSize(float x, float y, float width, float height);
}
