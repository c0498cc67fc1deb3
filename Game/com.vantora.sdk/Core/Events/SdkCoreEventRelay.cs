namespace Vantora.Core;

/// <summary>The one stream of things that happen outside a call. Listeners run at once, in order, on the raising thread.</summary>
public sealed class SdkCoreEventRelay
{
    public event Action<SdkCoreEvent>? OnEvent;

    public void Publish(SdkCoreEvent coreEvent)
    {
        ArgumentNullException.ThrowIfNull(coreEvent);
        OnEvent?.Invoke(coreEvent);
    }

    public void RaiseInitialized(string? source = null) => Raise(SdkCoreEventKind.Initialized, true, source);
    public void RaiseWebViewLoginCompleted(string? source = null) =>
        Raise(SdkCoreEventKind.WebViewLoginCompleted, true, source);
    public void RaiseWebViewLoginCanceled(string? source = null) =>
        Raise(SdkCoreEventKind.WebViewLoginCanceled, false, source);
    public void RaiseGuestBindGameAccountCompleted(string? source = null) =>
        Raise(SdkCoreEventKind.GuestBindGameAccountCompleted, true, source);
    public void RaiseGuestBindGameAccountCanceled(string? source = null) =>
        Raise(SdkCoreEventKind.GuestBindGameAccountCanceled, false, source);
    public void RaiseWebViewClosed(string? source = null) => Raise(SdkCoreEventKind.WebViewClosed, null, source);
    public void RaiseFloatingButtonShow(string? source = null) =>
        Raise(SdkCoreEventKind.FloatingButtonShowRequested, true, source);
    public void RaiseFloatingButtonHide(string? source = null) =>
        Raise(SdkCoreEventKind.FloatingButtonHideRequested, true, source);
    public void RaiseTokenRenewed(string? source = null) => Raise(SdkCoreEventKind.TokenRenewed, true, source);
    public void RaiseUserLoggedIn(string? source = null) => Raise(SdkCoreEventKind.UserLoggedIn, true, source);
    public void RaiseUserLoggedOut(string? source = null) => Raise(SdkCoreEventKind.UserLoggedOut, true, source);
    public void RaiseUserInfoUpdated(UserInfo? userInfo, string? source = null) =>
        Raise(SdkCoreEventKind.UserInfoUpdated, true, source, userInfo);
    public void RaiseUserBindingCompleted(UserBinding? userBinding, string? source = null) =>
        Raise(SdkCoreEventKind.UserBindingCompleted, true, source, userBinding);
    public void RaiseSessionRestored(string? source = null) => Raise(SdkCoreEventKind.SessionRestored, true, source);
    public void RaiseSessionExpired(string? source = null) => Raise(SdkCoreEventKind.SessionExpired, false, source);
    public void RaiseTopUpCompleted(SdkTopUpCompletionMessage? message, string? source = null) =>
        Raise(SdkCoreEventKind.TopUpCompleted, true, source, message);

    private void Raise(SdkCoreEventKind kind, bool? isSuccess, string? source, object? state = null) =>
        Publish(new SdkCoreEvent(kind, source ?? nameof(SdkCoreEventRelay), isSuccess, state, null));
}
