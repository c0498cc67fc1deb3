/*
 * Core events arrive in OnCoreEvent, which sorts them into three paths: read the player's state
 * anew, forget the player, or adjust the floating button and the binding flag. A new state goes
 * through ReadUserStateAsync, Adopt and Publish in that order, so _user, analytics and button have
 * been brought up to date before a UserStateChanged handler runs. Logout and expiry follow the
 * same rule: ForgetUser comes before Publish. A failed read leaves _user as it was and is still
 * published as a failure.
 */
namespace Vantora;

using Hollix;
using Vantora.Core;

/// <summary>Turns what happens in the core into what the game hears about its player.</summary>
public sealed partial class SdkManager
{
    static readonly SdkUserStateEventTranslator s_userStateEventTranslator = new();

    bool _wasGuestBindingCanceled;

    public event Action<SdkUserStateChangedEventArgs>? UserStateChanged;

    /// <summary>The account that counts: what the platform knows, else what the game has said.</summary>
    string EffectiveGameAccountId =>
        _user.IsGameAccountLinked ? _user.GameAccountId! : _inputState.GetCurrentInputs(_core).GameAccountId?.Trim() ?? "";

    /// <summary>
    /// Restored sessions and completed bindings count as logins too, so Adopt starts the analytics
    /// session for them. UserInfoUpdated and TopUpCompleted are read the same way but start no
    /// session.
    /// </summary>
    static bool IsLogin(SdkCoreEventKind kind) => kind is SdkCoreEventKind.WebViewLoginCompleted or SdkCoreEventKind.UserLoggedIn
        or SdkCoreEventKind.GuestBindGameAccountCompleted or SdkCoreEventKind.UserBindingCompleted or SdkCoreEventKind.SessionRestored;

    void OnCoreEvent(SdkCoreEvent coreEvent)
    {
        switch (coreEvent.Kind)
        {
            case SdkCoreEventKind.UserInfoUpdated or SdkCoreEventKind.TopUpCompleted:
            case var kind when IsLogin(kind):
                // Not awaited: the method catches a failing read itself and publishes it, so
                // nobody has to watch the task.
                _ = SynchronizeUserStateAsync(coreEvent);
                break;
            case SdkCoreEventKind.UserLoggedOut or SdkCoreEventKind.SessionExpired:
                ForgetUser();
                Publish(coreEvent, SdkResult<SdkUserProfile>.Failure(ErrorCode.Login_Required, "User is not authenticated."));
                break;
            case SdkCoreEventKind.GuestBindGameAccountCanceled:
                _wasGuestBindingCanceled = true;
                break;
            case SdkCoreEventKind.FloatingButtonShowRequested:
                UpdateFloatingButton();
                break;
            case SdkCoreEventKind.FloatingButtonHideRequested:
                IsFloatingActionButtonVisible = false;
                break;
        }
    }

    async Task SynchronizeUserStateAsync(SdkCoreEvent coreEvent)
    {
        if (!IsInitialized)
            return;
        try
        {
            var state = await ReadUserStateAsync(coreEvent);
            if (state.IsSuccess)
                Adopt(state.Value, IsLogin(coreEvent.Kind));
            Publish(coreEvent, state);
        }
        catch (Exception error)
        {
            Log.Info($"{TAG} User-state synchronization failed: {error}");
            Publish(coreEvent, SdkResult<SdkUserProfile>.Failure(ErrorCode.Account_Info_Fetch_Failed, error.Message, error));
        }
    }

    /// <summary>Some events bring what is new with them; for the others the platform is asked.</summary>
    async Task<SdkResult<SdkUserProfile>> ReadUserStateAsync(SdkCoreEvent coreEvent)
    {
        // Starts from the profile held so far, so what an event doesn't carry stays: a binding
        // changes just GameAccountId, a UserInfo just id, coins and guest.
        var known = _user;
        switch (coreEvent.State)
        {
            case UserBinding binding:
                known.GameAccountId = binding.IsBound ? binding.GameAccount : "";
                return SdkResult<SdkUserProfile>.Success(known);
            case UserInfo info:
                (known.UserId, known.Coins, known.Guest) = (info.UserId, info.Coins, info.Guest);
                return SdkResult<SdkUserProfile>.Success(known);
            default:
                // _core can't be null here: the caller has checked IsInitialized and nothing was
                // awaited since.
                return await _core!.RefreshUserInfoAsync();
        }
    }

    void Adopt(SdkUserProfile user, bool isLogin)
    {
        _user = user;
        if (isLogin)
        {
            StartAnalyticsSession();
            ShowFloatingButtonUnlessLocked();
        }
        else
        {
            UpdateFloatingButton();
        }
    }

    void ForgetUser()
    {
        // EffectiveGameAccountId falls back on what the game has said, so emptying _user alone
        // would leave the old account in force.
        _inputState.ClearGameAccountId(_core);
        _analyticsAdapter?.TearDownSessionAfterLogout();
        _user = default;
        UpdateFloatingButton();
    }

    void Publish(SdkCoreEvent coreEvent, SdkResult<SdkUserProfile> state)
    {
        if (s_userStateEventTranslator.Translate(coreEvent, state) is not { } change)
            return;
        // The reason is cast, not looked up, so its values in the translator have to match
        // SdkUserStateChangeReason.
        var told = new SdkUserStateChangedEventArgs((SdkUserStateChangeReason)change.Reason, change.Result);
        Log.Info($"{TAG} UserStateChanged: {told.Reason} (HasUserProfile={told.HasUserProfile}).");
        UserStateChanged?.Invoke(told);
    }

    void StartAnalyticsSession()
    {
        _analyticsAdapter?.ClearClientInstantiationDeferral();
        _analyticsAdapter?.EnsureClientForAuthenticatedSdkSession();
        SynchronizeAnalyticsLogin();
    }

    void SynchronizeAnalyticsLogin()
    {
        // Both ids are needed: an account that the game has named is not enough as long as the
        // user id is blank.
        if (IsInitialized && EffectiveGameAccountId.Length > 0 && !string.IsNullOrWhiteSpace(_user.UserId))
            _analyticsAdapter?.MaybeLogin(EffectiveGameAccountId, null, _user.UserId, warnWhenSkipped: false);
    }
}
