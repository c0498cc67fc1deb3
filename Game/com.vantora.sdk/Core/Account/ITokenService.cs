namespace Vantora.Core;

public interface ITokenService
{
    StringResult GetAccessToken();
    StringResult GetRefreshToken();
    StringResult GetDeviceId();
    FrontendTokenStatus FrontendTokenStatus { get; }
    Task<ActionResult> RenewTokens();

    /// <summary>Forgets the tokens in memory.</summary>
    Task ClearTokens();
    Task LoadSavedTokens();

    /// <summary>Blank arguments keep what is held; then both tokens are written.</summary>
    Task SaveTokens(string? accessToken, string? refreshToken);

    /// <summary>Forgets the stored tokens; memory keeps them.</summary>
    Task ClearSavedTokens();
    Task<FrontendMessageResponseModel?> GetFrontendTokens();
    Task<StringResult> UpgradeTokens(string? jwt, string? deviceId);
    Task SaveUpgradedTokens(string? rawString);
    StringResult GetExchangeCoinToken();
}

/// <summary>The outcome of asking the page around the game for its tokens.</summary>
public enum FrontendTokenStatus
{
    Unknown = 0,
    NotEmbedded = 1,
    NoResponse = 2,
    InvalidResponse = 3,
    Available = 4,
}
