namespace Vantora.Core;

public static class ApiPath
{
    /// <summary>The platform that runs beside the game on this computer.</summary>
    public const string EndpointDefault = "http://127.0.0.1:47376/";
    public const string EndpointSandbox = "";
    public const string EndpointTest = "/api/v2/checkLoginUrl";
    public const string UpgradeToken = "/api/v2/token/convert-v1-to-v2";
    public const string RenewToken = "/api/v2/token/access";
    public const string GetUserInfo = "/api/v2/user";

    /// <summary>The game id follows.</summary>
    public const string GetBindingState = "/api/v2/user/games/status/";
    public const string BindingPlatformUser = "/api/v2/account/game/bind";
    public const string Logout = "/api/v2/account/logout";
    public const string PaymentPage = "/payment";
}
