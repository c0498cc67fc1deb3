namespace NSCopperKettle.View;

/// <summary>Says so when a button leads to a part of the town that isn't there yet: no window answered.</summary>
static class OpenSoon
{
    public static void Try(Action open)
    {
        var before = Keys.TopWindow;
        open();
        if (Keys.TopWindow != before) return;
        // The counters may have changed for a panel that didn't come.
        if (before == null) UIController.Instance.ShowMainScreen();
        Say();
    }

    public static void Say() => InfoText.Instance.RefuseLocalized("OpensSoon");
}
