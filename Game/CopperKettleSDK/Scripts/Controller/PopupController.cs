namespace NSCopperKettle;

using NSCopperKettle.Base;

/// <summary>Shows popups one at a time, in the order they were asked for.</summary>
public sealed class PopupController : MonoController<PopupController>
{
    sealed record PopupParameters(object Sender, Action Action);

    readonly List<PopupParameters> popupParameters = [];

    /// <summary>Queued popups, the one on the screen included.</summary>
    public int WindowsCount => popupParameters.Count;
    /// <summary>Whose popup is on the screen.</summary>
    public object? Shown => popupParameters.FirstOrDefault()?.Sender;

    public void ShowPopupWindow(object sender, Action action)
    {
        popupParameters.Add(new PopupParameters(sender, action));
        if (popupParameters.Count == 1) ShowFirst();
    }

    public void ClosePopupWindow(object sender)
    {
        if (popupParameters.Count == 0)
        {
            Log.Warning($"[PopupController] {sender} closed a popup, but none is open.");
            return;
        }
        popupParameters.RemoveAt(0);
        NotifyAll("OnClosePopupWindow", sender);
        if (popupParameters.Count > 0) ShowFirst();
    }

    void ShowFirst()
    {
        // The action may close its own popup at once.
        var popup = popupParameters[0];
        popup.Action();
        NotifyAll("OnShowPopupWindow", popup.Sender);
    }
}
