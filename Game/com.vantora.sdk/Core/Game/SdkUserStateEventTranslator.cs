namespace Vantora.Core;

/// <summary>The values are those of SdkUserStateChangeReason.</summary>
public enum SdkManagerUserStateChangeReason
{
    Login = 0,
    Logout = 1,
    SessionRestored = 2,
    SessionExpired = 3,
    ProfileRefreshed = 4,
    TopUpCompleted = 5,
    AccountBound = 6,
}

public sealed class SdkManagerUserStateChangedEvent(SdkManagerUserStateChangeReason reason, SdkResult<SdkUserProfile> result)
{
    public SdkManagerUserStateChangeReason Reason { get; } = reason;
    public SdkResult<SdkUserProfile> Result { get; } = result;
    public bool IsAuthenticated => Result.IsSuccess;
}

public interface ISdkUserStateEventTranslator
{
    /// <summary>What a core event means to the game; nothing when the player's state stays as it is.</summary>
    SdkManagerUserStateChangedEvent? Translate(SdkCoreEvent? coreEvent, SdkResult<SdkUserProfile>? result = null);
}

public sealed class SdkUserStateEventTranslator : ISdkUserStateEventTranslator
{
    public SdkManagerUserStateChangedEvent? Translate(SdkCoreEvent? coreEvent, SdkResult<SdkUserProfile>? result = null)
    {
        if (ReasonOf(coreEvent?.Kind) is not { } reason) return null;
        return new SdkManagerUserStateChangedEvent(reason, result ?? SdkResult<SdkUserProfile>.Failure(
            ErrorCode.Unknown, "User-state translation requires a result payload."));
    }

    private static SdkManagerUserStateChangeReason? ReasonOf(SdkCoreEventKind? kind) => kind switch
    {
        SdkCoreEventKind.WebViewLoginCompleted or SdkCoreEventKind.UserLoggedIn => SdkManagerUserStateChangeReason.Login,
        SdkCoreEventKind.GuestBindGameAccountCompleted or SdkCoreEventKind.UserBindingCompleted =>
            SdkManagerUserStateChangeReason.AccountBound,
        SdkCoreEventKind.UserLoggedOut => SdkManagerUserStateChangeReason.Logout,
        SdkCoreEventKind.UserInfoUpdated => SdkManagerUserStateChangeReason.ProfileRefreshed,
        SdkCoreEventKind.SessionRestored => SdkManagerUserStateChangeReason.SessionRestored,
        SdkCoreEventKind.SessionExpired => SdkManagerUserStateChangeReason.SessionExpired,
        SdkCoreEventKind.TopUpCompleted => SdkManagerUserStateChangeReason.TopUpCompleted,
        _ => null,
    };
}
