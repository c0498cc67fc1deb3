namespace Hollix;

/// <summary>
/// Makes its object a window for the keyboard as long as it is shown: Escape presses the button that closes it, Enter the main
/// one inside it. What lies behind gets neither.
/// </summary>
public sealed class KeyWindow : Component, IKeyWindow
{
    [Authored] public Button? CloseButton;
    /// <summary>What Enter presses where no button is the main one.</summary>
    [Authored] public Button? ConfirmButton;
    /// <summary>Nothing that comes over the window should cover it.</summary>
    [Authored] public RectTransform? Title;

    protected override void WhenEnabled()
    {
        Keys.Open(this);
        Pointer.Renewed(Object);
    }

    protected override void WhenDisabled() => Keys.Close(this);

    void IKeyWindow.CancelKey() => Press(CloseButton);

    void IKeyWindow.ConfirmKey() =>
        Press(Object.All<Button>(includeInactive: false).FirstOrDefault(b => b is { Look.IsMain: true, CanUse: true }) ?? ConfirmButton);

    static void Press(Button? button) => (button as IFocusable)?.Confirm();
}
