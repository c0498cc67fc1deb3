namespace Vantora.Core;

[Serializable]
public class RenewTokenMessageResponseModel : NetworkResponseModel
{
    public RenewTokenMessageResponse? data;
}

[Serializable]
public class RenewTokenMessageResponse
{
    public string? accessToken;
    public string? refreshToken;
}

[Serializable]
public class UpgradeTokensMessageRequestModel
{
    public string? token;
    public int gameId;
}

[Serializable]
public class UpgradeTokensMessageResponseModel : NetworkResponseModel
{
    public UpgradeTokensMessage? data;
}

[Serializable]
public class UpgradeTokensMessage
{
    public string? userId;
    public string? accessToken;
    public string? refreshToken;
}

[Serializable]
public class FrontendMessageRequestModel
{
    public string? action;
    public string? query;
}

[Serializable]
public class FrontendMessageResponseModel
{
    public string? jwt;
    public string? deviceId;
    public string? status;
}
