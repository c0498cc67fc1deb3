namespace Vantora;

/// <summary>The game's door to the platform SDK. Operations never throw for an ordinary failure: the result says what happened.</summary>
public interface ISdkManager
{
    bool IsInitialized { get; }
    bool IsAuthenticated { get; }
    int GameId { get; set; }
    string? DeviceId { get; }
    Language Language { get; set; }
    bool IsFloatingActionButtonVisible { get; set; }
    bool IsFloatingActionButtonLocked { get; set; }
    SdkFloatingActionButtonStyle FloatingActionButtonStyle { get; set; }

    event Action<SdkUserStateChangedEventArgs>? UserStateChanged;

    Task<SdkResult> InitializeAsync(SdkOptions options, CancellationToken cancellationToken = default);
    Task<SdkResult<SdkUserProfile>> LoginAsync(CancellationToken cancellationToken = default);
    Task<SdkResult> LogoutAsync(CancellationToken cancellationToken = default);
    Task<SdkResult<SdkUserProfile>> GetUserInfoAsync(CancellationToken cancellationToken = default);
    SdkResult<string> GetUserAccessToken();
    SdkResult<string> GetUserRefreshToken();

    /// <summary>What the game's own server takes as proof of the player when coins are spent.</summary>
    SdkResult<string> GetUserExchangeToken();
    void SetGameAccountId(string? gameAccountId);
    Task<SdkResult<SdkUserProfile>> BindAccountAsync(string? gameAccountId, CancellationToken cancellationToken = default);
    Task<SdkResult> OpenTopUpPageAsync(CancellationToken cancellationToken = default);
}
