namespace Vantora.Core;

public interface ITokenService
{
    StringResult GetAccessToken();
    StringResult GetRefreshToken();
    StringResult GetDeviceId();
    FrontendTokenStatus FrontendTokenStatus { get; }
    Task<ActionResult> RenewTokens();

    /// Forgets the tokens in memory.
    Task ClearTokens();
    Task LoadSavedTokens();

    /// Blank arguments keep what is held; then both tokens are written.
    Task SaveTokens(string? accessToken, string? refreshToken);

    /// Forgets the stored tokens; memory keeps them.
    Task ClearSavedTokens();
    Task<FrontendMessageResponseModel?> GetFrontendTokens();
    Task<StringResult> UpgradeTokens(string? jwt, string? deviceId);
    Task SaveUpgradedTokens(string? rawString);
    StringResult GetExchangeCoinToken();
}

/// The outcome of asking the page around the game for its tokens.
public enum FrontendTokenStatus
{
    Unknown = 0,
    NotEmbedded = 1,
    NoResponse = 2,
    InvalidResponse = 3,
    Available = 4,
}
