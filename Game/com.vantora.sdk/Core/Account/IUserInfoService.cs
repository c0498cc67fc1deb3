namespace Vantora.Core;

public interface IUserInfoService
{
    event Action<UserInfo>? OnUserInfoUpdated;

    /// Reads the record from the platform and tells the listeners.
    Task<UserInfoResult> UpdateUserInfo();

    /// Reads the record from the platform, quietly.
    Task<UserInfoResult> FetchUserInfoAsync();

    /// The record last read.
    Task<UserInfoResult> GetUserInfo();
    Task Clear();
    BooleanResult RemoveAllUserInfoUpdatedListener();
}
