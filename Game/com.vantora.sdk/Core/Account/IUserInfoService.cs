namespace Vantora.Core;

public interface IUserInfoService
{
    event Action<UserInfo>? OnUserInfoUpdated;

    /// <summary>Reads the record from the platform and tells the listeners.</summary>
    Task<UserInfoResult> UpdateUserInfo();

    /// <summary>Reads the record from the platform, quietly.</summary>
    Task<UserInfoResult> FetchUserInfoAsync();

    /// <summary>The record last read.</summary>
    Task<UserInfoResult> GetUserInfo();
    Task Clear();
    BooleanResult RemoveAllUserInfoUpdatedListener();
}
