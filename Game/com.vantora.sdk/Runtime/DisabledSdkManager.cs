/*
 * Implements the SDK's interface without doing any work, so a game can keep its calls unchanged.
 * Operations with a result return the same Sdk_Disabled failure, the asynchronous ones as tasks
 * that are already completed. The settable properties only remember their values, and nothing else
 * reads them here.
 */
namespace Vantora;

/// <summary>Stands in for the SDK in a build without it: settings are kept, every operation says no.</summary>
public sealed class DisabledSdkManager : ISdkManager
{
    const string DisabledMessage = "Vantora SDK is disabled.";

    /// <summary>
    /// Listeners are accepted and forgotten. No user state can change here, so there is nothing to
    /// raise, and the manager keeps no reference to them.
    /// </summary>
    public event Action<SdkUserStateChangedEventArgs>? UserStateChanged
    {
        add { }
        remove { }
    }

    public bool IsInitialized => false;
    public bool IsAuthenticated => false;
    public int GameId { get; set; }
    public string? DeviceId => null;
    public Language Language { get; set; } = Language.en;
    public bool IsFloatingActionButtonVisible { get; set; } = true;
    public bool IsFloatingActionButtonLocked { get; set; }
    public SdkFloatingActionButtonStyle FloatingActionButtonStyle { get; set; }

    /// <summary>
    /// Neither the options nor the token are looked at: even with a token that is already
    /// cancelled, the task completes normally and carries the failure.
    /// </summary>
    public Task<SdkResult> InitializeAsync(SdkOptions options, CancellationToken cancellationToken = default) => Task.FromResult(Disabled());
    public Task<SdkResult<SdkUserProfile>> LoginAsync(CancellationToken cancellationToken = default) => Task.FromResult(Disabled<SdkUserProfile>());
    public Task<SdkResult> LogoutAsync(CancellationToken cancellationToken = default) => Task.FromResult(Disabled());
    public Task<SdkResult<SdkUserProfile>> GetUserInfoAsync(CancellationToken cancellationToken = default) => Task.FromResult(Disabled<SdkUserProfile>());
    /// <summary>
    /// The token getters fail in the same way as the operations, so callers must check the result
    /// before they use a value.
    /// </summary>
    public SdkResult<string> GetUserAccessToken() => Disabled<string>();
    public SdkResult<string> GetUserRefreshToken() => Disabled<string>();
    public SdkResult<string> GetUserExchangeToken() => Disabled<string>();

    /// <summary>
    /// There is no result through which to report the failure, so the account id is simply dropped.
    /// </summary>
    public void SetGameAccountId(string? gameAccountId)
    {
    }

    public Task<SdkResult<SdkUserProfile>> BindAccountAsync(string? gameAccountId, CancellationToken cancellationToken = default) =>
        Task.FromResult(Disabled<SdkUserProfile>());

    public Task<SdkResult> OpenTopUpPageAsync(CancellationToken cancellationToken = default) => Task.FromResult(Disabled());

    static SdkResult Disabled() => SdkResult.Failure(ErrorCode.Sdk_Disabled, DisabledMessage);
    /// <summary>
    /// Takes its error from the plain failure, so that code and message are the same for both kinds
    /// of result.
    /// </summary>
    static SdkResult<T> Disabled<T>() => SdkResult<T>.Failure(Disabled().Error);
}
