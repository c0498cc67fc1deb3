namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>The plain ground of a panel that fills the screen. While one is open, the main menu's button is out of the way.</summary>
public sealed class PanelGround : View
{
    static readonly HashSet<PanelGround> open = [];

    /// <summary>The panel's own button to close it takes the place of the menu's.</summary>
    [Authored] bool leavesCorner;

    protected override void WhenEnabled()
    {
        open.Add(this);
        if (leavesCorner) TopMenu.Instance?.HideButton();
        else TopMenu.Instance?.Hide();
    }

    protected override void WhenDisabled()
    {
        open.Remove(this);
        if (open.Count == 0 && !Engine.IsQuitting && Scenes.Find<TopMenu>(includeInactive: true) is { } menu) menu.Show();
    }
}
