namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>The plain ground of a panel that fills the screen. While one is open, the main menu's button is out of the way.</summary>
public sealed class PanelGround : View
{
    static readonly List<PanelGround> open = [];

    /// <summary>Its panel needs the upper edge, too.</summary>
    [Authored] bool hidesCounters;

    /// <summary>The panel's own button to close it takes the place of the menu's.</summary>
    [Authored] bool leavesCorner;

    protected override void WhenCreated()
    {
        if (Object.Get<Image>() is { } picture) picture.IsSolid = true;
    }

    protected override void WhenEnabled()
    {
        open.Add(this);
        ShowMenus();
    }

    protected override void WhenDisabled()
    {
        open.Remove(this);
        if (!Engine.IsQuitting) ShowMenus();
    }

    /// <summary>What still comes in would be missing in a picture of the screen, and what it hides be seen there.</summary>
    internal static void Finish()
    {
        foreach (var ground in open) ground.Object.InParents<Entrance>()?.Finish();
    }

    /// <summary>As the panel on top wants it.</summary>
    internal static void ShowMenus()
    {
        if (TopMenu.Existing is { } menu)
        {
            if (open.LastOrDefault() is { leavesCorner: false }) menu.Hide();
            else menu.Show();
            if (open.Count > 0) menu.HideButton();
        }
        if (FlyingTargets.Existing?.Object.GetOrAdd<OpacityGroup>() is not { } counters) return;
        var shown = open.LastOrDefault() is not { hidesCounters: true };
        (counters.Alpha, counters.BlocksPointer, counters.Interactable) = (shown ? 1 : 0, shown, shown);
    }
}
