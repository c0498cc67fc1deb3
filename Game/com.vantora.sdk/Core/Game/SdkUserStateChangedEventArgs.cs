namespace Vantora;

public enum SdkUserStateChangeReason
{
    Login = 0,
    Logout = 1,
    SessionRestored = 2,
    SessionExpired = 3,
    ProfileRefreshed = 4,
    TopUpCompleted = 5,
    AccountBound = 6,
}

/// <summary>Something changed about the player, and what is known of them now.</summary>
public sealed class SdkUserStateChangedEventArgs(SdkUserStateChangeReason reason, SdkResult<SdkUserProfile> result) : EventArgs
{
    public SdkUserStateChangeReason Reason { get; } = reason;
    public SdkResult<SdkUserProfile> Result { get; } = result;

    public bool HasUserProfile => Result.IsSuccess;
    public bool IsAuthenticated => Result.IsSuccess;
    public SdkUserProfile UserProfile => Result.Value;
    public ErrorResult? Error => Result.Error;
    public ErrorCode ErrorCode => Result.ErrorCode;
    public string? Message => Result.Message;
    public Exception? Exception => Result.Exception;
}
