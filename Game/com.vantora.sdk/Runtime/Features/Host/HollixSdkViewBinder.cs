/*
 * Owns the floating button's presenter and passes signals both ways: the presenter's requests to
 * open or close a page go to the callbacks given at construction, and a web view bridge's opened
 * and closed events go to the presenter. At most one bridge is bound at a time. Sync feeds in the
 * login state and advances the presenter each frame, while the show, hide, lock and style methods
 * forward the manager's wishes.
 */
namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;
using Vantora.FloatingButton;

/// <summary>Ties the account button to the platform's pages and to the manager's wishes.</summary>
public sealed class HollixSdkViewBinder : IDisposable
{
    readonly FloatingButtonPresenter _presenter;
    /// <summary>
    /// The bridge whose events the presenter now listens to, or null; kept so that exactly these
    /// subscriptions can be removed.
    /// </summary>
    IWebViewBridge? _boundWebViewBridge;

    public HollixSdkViewBinder(Component owner, Action onFloatingButtonClicked, Action closeEmbeddedWebView)
    {
        _presenter = new FloatingButtonPresenter(owner);
        // These two subscriptions last as long as the presenter, whichever bridge is bound.
        _presenter.RequestOpenWebView += onFloatingButtonClicked;
        _presenter.RequestCloseWebView += closeEmbeddedWebView;
    }

    /// <summary>The screen behind an open page is dimmed.</summary>
    public void BindWebViewChrome(IWebViewBridge bridge)
    {
        // Dropping the former bridge first means that binding the same one twice still leaves one
        // handler per event.
        UnbindWebViewChrome();
        _boundWebViewBridge = bridge;
        bridge.OnWebViewOpened += _presenter.OnWebViewOpened;
        bridge.OnWebViewClosed += _presenter.OnWebViewClosed;
    }

    /// <summary>Leaves the button unlocked and hidden; the manager then asks for it if it wants it.</summary>
    public void CompleteInitialization(
        SdkFloatingActionButtonStyle style, HollixHostLogicOptions hostLogicOptions, Action<bool> onShakeToggledVisibility)
    {
        SetFloatingButtonStyle(style);
        _presenter.ConfigureShake(hostLogicOptions.ShakeDetectionConfig, hostLogicOptions.ShakeDetectionEvaluator);
        // The manager hears from here when a shake has switched the button's visibility, which it
        // has not asked for itself.
        _presenter.StateMachine.ShakeToggledVisibility += onShakeToggledVisibility;
        Log.Info("[VANTORA SDK] ShakeDetection availability: "
            + $"supports={SdkPlatformCapabilities.SupportsShakeDetection} "
            + $"newInputSystem={SdkManager.InputCompatibility.IsNewInputSystemActive()} "
            + $"hasAccelerometer={SdkManager.InputCompatibility.HasAccelerometer()} "
            + $"hasGyroscope={SdkManager.InputCompatibility.HasGyroscope()} "
            + $"systemSupportsAccelerometer={SdkManager.InputCompatibility.Accelerometer != null} "
            + $"systemSupportsGyroscope={SdkManager.InputCompatibility.Gyroscope != null}");
        UnlockFloatingButton();
        HideFloatingButton();
    }

    public void ShowFloatingButton() => _presenter.StateMachine.SetVisible(true);
    public void HideFloatingButton() => _presenter.StateMachine.SetVisible(false);
    public void LockFloatingButton() => _presenter.StateMachine.SetLocked(true);
    public void UnlockFloatingButton() => _presenter.SetLocked(false);
    public void SetFloatingButtonStyle(SdkFloatingActionButtonStyle style) => _presenter.SetStyle(style);
    public void SetFloatingButtonHasGameAccountId(bool hasId) => _presenter.StateMachine.SetHasGameAccountId(hasId);

    /// <summary>Once a frame.</summary>
    public void Sync(bool isLoggedIn)
    {
        // The login state goes in before the tick, so the presenter works with this frame's value.
        _presenter.StateMachine.SetAuthenticated(isLoggedIn);
        // Unscaled time keeps the button moving when the game slows or pauses its own clock.
        _presenter.Tick(FrameTime.UnscaledDelta);
    }

    public void Dispose()
    {
        // Unsubscribing comes first, so that a late event from the bridge cannot reach a disposed
        // presenter.
        UnbindWebViewChrome();
        _presenter.Dispose();
    }

    void UnbindWebViewChrome()
    {
        // Without a bound bridge there is nothing to undo, so repeated calls do no harm.
        if (_boundWebViewBridge is not { } bridge)
            return;
        bridge.OnWebViewOpened -= _presenter.OnWebViewOpened;
        bridge.OnWebViewClosed -= _presenter.OnWebViewClosed;
        _boundWebViewBridge = null;
    }
}
