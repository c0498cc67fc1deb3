namespace Vantora.Core;

public enum SdkCoreEventKind
{
    Initialized = 0,
    WebViewLoginCompleted = 1,
    WebViewLoginCanceled = 2,
    GuestBindGameAccountCompleted = 3,
    GuestBindGameAccountCanceled = 4,
    WebViewClosed = 5,
    FloatingButtonShowRequested = 6,
    FloatingButtonHideRequested = 7,
    TokenRenewed = 8,
    UserLoggedIn = 9,
    UserLoggedOut = 10,
    UserInfoUpdated = 11,
    UserBindingCompleted = 12,
    SessionRestored = 13,
    SessionExpired = 14,
    TopUpCompleted = 15,
}

public sealed class SdkCoreEvent(SdkCoreEventKind kind, string? source, bool? isSuccess, object? state, Exception? error)
{
    public SdkCoreEventKind Kind { get; } = kind;
    public string? Source { get; } = source;
    public bool? IsSuccess { get; } = isSuccess;

    /// <summary>The payload of the kinds that have one: a user record, a binding, a completed top-up.</summary>
    public object? State { get; } = state;
    public Exception? Error { get; } = error;
}
