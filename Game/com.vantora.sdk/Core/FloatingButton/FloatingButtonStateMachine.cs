namespace Vantora.FloatingButton;

using static FloatingButtonInput;
using static FloatingButtonState;

/// <summary>Decides what the account button is doing. Views follow its events; it knows none of them.</summary>
public sealed class FloatingButtonStateMachine
{
    FloatingButtonState _currentState = Hidden;
    bool _isLocked;
    bool _isRequestedVisible;
    bool _isAuthenticated;
    bool _hasGameAccountId;

    /// <summary>Raised with the state left and the state entered, once the new state is in force.</summary>
    public event Action<FloatingButtonState, FloatingButtonState>? StateChanged;
    public event Action? OpenWebViewRequested;
    /// <summary>A shake hid (false) or showed (true) the button.</summary>
    public event Action<bool>? ShakeToggledVisibility;

    public FloatingButtonState CurrentState => _currentState;

    public bool CanShow() =>
        FloatingButtonVisibilityRule.CanShow(_isAuthenticated, _hasGameAccountId, _isLocked, _isRequestedVisible);

    public void ProcessInput(FloatingButtonInput input)
    {
        switch (input, _currentState)
        {
            case (Click, EdgeIdle):
                Enter(Activated);
                break;
            case (Click, Activated):
                OpenWebViewRequested?.Invoke();
                break;
            case (DragStart, EdgeIdle or Activated):
                Enter(Dragging);
                break;
            case (ClickOutside, Activated):
            case (DragEnd, Dragging):
            case (WebViewClosed, Activated or Dragging):
                Enter(EdgeIdle);
                break;
            // A shake asks for the button on the player's behalf, whatever the host had wished.
            case (ShakeDetected, Hidden) when _isAuthenticated && _hasGameAccountId:
                ToggleByShake(true);
                break;
            case (ShakeDetected, EdgeIdle or Activated):
                ToggleByShake(false);
                break;
        }
    }

    public void SetLocked(bool locked)
    {
        if (locked == _isLocked)
            return;
        _isLocked = locked;
        Enter(locked ? Disabled : Hidden);
        if (!locked)
            ReevaluateVisibility();
    }

    public void SetVisible(bool visible)
    {
        _isRequestedVisible = visible;
        ReevaluateVisibility();
    }

    public void SetAuthenticated(bool authenticated)
    {
        _isAuthenticated = authenticated;
        ReevaluateVisibility();
    }

    public void SetHasGameAccountId(bool hasId)
    {
        _hasGameAccountId = hasId;
        ReevaluateVisibility();
    }

    void ReevaluateVisibility()
    {
        var canShow = CanShow();
        if (canShow && _currentState == Hidden)
            Enter(EdgeIdle);
        else if (!canShow && _currentState is EdgeIdle or Activated or Dragging)
            Enter(Hidden);
    }

    void ToggleByShake(bool visible)
    {
        _isRequestedVisible = visible;
        Enter(visible ? EdgeIdle : Hidden);
        ShakeToggledVisibility?.Invoke(visible);
    }

    void Enter(FloatingButtonState state)
    {
        var from = _currentState;
        _currentState = state;
        StateChanged?.Invoke(from, state);
    }
}
