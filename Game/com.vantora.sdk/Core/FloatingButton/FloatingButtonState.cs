namespace Vantora.FloatingButton;

public enum FloatingButtonState
{
    /// <summary>Locked by the host.</summary>
    Disabled,
    Hidden,
    /// <summary>Docked at an edge, half transparent.</summary>
    EdgeIdle,
    /// <summary>Slid out and opaque: the next tap opens the account page.</summary>
    Activated,
    Dragging,
    /// <summary>Known to hosts, but the button never rests in it: an open page leaves its state alone.</summary>
    WebViewOpen,
}

public enum FloatingButtonInput
{
    Click,
    ClickOutside,
    DragStart,
    DragEnd,
    WebViewOpened,
    WebViewClosed,
    ShakeDetected,
}
