namespace Vantora.Core;

[Serializable]
public class UserInfoMessageResponseModel : NetworkResponseModel
{
    public UserInfoMessageResponse? data;
}

[Serializable]
public class UserInfoMessageResponse
{
    public string? userId;
    public int coins;
    public bool guest;
}

[Serializable]
public class UserBindingStateResponseModel : NetworkResponseModel
{
    public UserBindingStateResponse? data;
}

[Serializable]
public class UserBindingStateResponse
{
    public bool isBound;
    public string? gameAccount;
}

[Serializable]
public class BindingUserPlatformRequestModel
{
    /// <summary>The platform takes the id as text here.</summary>
    public string? gameId;
    public string? gameAccount;
}

[Serializable]
public class BindingUserPlatformResponseModel : NetworkResponseModel
{
    public BindingUserPlatformResponse? data;
}

[Serializable]
public class BindingUserPlatformResponse
{
    public string? userId;
    public string? gameId;
    public string? gameAccount;
}
