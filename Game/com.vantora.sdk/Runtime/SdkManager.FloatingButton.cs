namespace Vantora;

using Hollix;
using Vantora.Core;
using Vantora.FloatingButton;

/// <summary>The account button: what the game wishes, and when a login or logout changes it.</summary>
public sealed partial class SdkManager
{
    bool _isFloatingActionButtonVisible = true;
    bool _isFloatingActionButtonLocked;
    SdkFloatingActionButtonStyle _floatingActionButtonStyle;

    public bool IsFloatingActionButtonVisible
    {
        get => _isFloatingActionButtonVisible;
        set
        {
            _isFloatingActionButtonVisible = value;
            UpdateFloatingButton();
            Log.Info($"{TAG} FloatingActionButton visibility set to {value}.");
        }
    }

    /// <summary>A locked button is away until it is unlocked and asked for again, or a player logs in.</summary>
    public bool IsFloatingActionButtonLocked
    {
        get => _isFloatingActionButtonLocked;
        set
        {
            _isFloatingActionButtonLocked = value;
            _isFloatingActionButtonVisible &= !value;
            UpdateFloatingButton();
            Log.Info($"{TAG} FloatingActionButton lock set to {value}.");
        }
    }

    public SdkFloatingActionButtonStyle FloatingActionButtonStyle
    {
        get => _floatingActionButtonStyle;
        set
        {
            _floatingActionButtonStyle = value;
            _inputState.SetFloatingButtonStyle(value);
            _hostShell?.ViewBinder.SetFloatingButtonStyle(value);
            Log.Info($"{TAG} FloatingActionButton style set to {value}.");
        }
    }

    void ShowFloatingButtonUnlessLocked()
    {
        _isFloatingActionButtonVisible |= !_isFloatingActionButtonLocked;
        UpdateFloatingButton();
    }

    void UpdateFloatingButton()
    {
        if (_hostShell?.ViewBinder is not { } button)
            return;
        button.SetFloatingButtonHasGameAccountId(FloatingButtonGameAccountVisibilityPrerequisite.IsSatisfied(
            IsAuthenticated, _user, EffectiveGameAccountId.Length > 0));
        if (_isFloatingActionButtonLocked)
        {
            button.LockFloatingButton();
            return;
        }
        button.UnlockFloatingButton();
        if (_isFloatingActionButtonVisible)
            button.ShowFloatingButton();
        else
            button.HideFloatingButton();
    }

    void OpenAccountPage()
    {
        if (_core is { } core)
            _ = core.OpenWebViewAsync(WebViewPage.Default);
    }
}
