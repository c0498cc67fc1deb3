namespace Hollix;

/// <summary>
/// Makes its object a window for the keyboard as long as it is shown: Escape presses the button that closes it, Enter the one
/// that answers what it asks. What lies behind gets neither.
/// </summary>
public sealed class KeyWindow : Component, IKeyWindow
{
    [Authored] public Button? CloseButton;
    /// <summary>What Enter presses; none: the main button, where something is asked.</summary>
    [Authored] public Button? ConfirmButton;
    /// <summary>Where many things can be bought or begun nobody is asked for one of them.</summary>
    [Authored] public bool Asks;
    /// <summary>Nothing that comes over the window should cover it.</summary>
    [Authored] public RectTransform? Title;

    protected override void WhenEnabled()
    {
        Keys.Open(this);
        Pointer.Renewed(Object);
    }

    protected override void WhenDisabled() => Keys.Close(this);

    void IKeyWindow.CancelKey() => Press(CloseButton);

    void IKeyWindow.ConfirmKey() => Press(ConfirmButton ?? (Asks ? Answer : null));

    /// <summary>A card in a list asks nothing either.</summary>
    Button? Answer => Object.All<Button>(includeInactive: false).FirstOrDefault(b => b is { Look.IsMain: true, CanUse: true } && !IsListed(b.Object));

    bool IsListed(SceneObject at)
    {
        for (var above = at.Parent; above != null && above != Object; above = above.Parent)
            if (above.Get<ScrollView>() != null) return true;
        return false;
    }

    static void Press(Button? button) => (button as IFocusable)?.Confirm();
}
