namespace NSCopperKettle.View;

using NSTutorial;
using NSTutorial.View;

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

    /// <summary>For every other way to where the menu leads: while it is locked there to newcomers, so is that way.</summary>
    public static bool Refuses<T>() where T : TutorialLockButton
    {
        if (TutorialController.Instance.TutorialHolder.IsButtonUnlocked(typeof(T).Name)) return false;
        Say();
        return true;
    }

    public static void Say() => InfoText.Instance.RefuseLocalized("OpensSoon");
}
