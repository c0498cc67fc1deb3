namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSQuillet;

/// <summary>Shows popups one at a time, in the order they were asked for.</summary>
public sealed class PopupController : MonoController<PopupController>
{
    const float PatienceSeconds = 1;

    sealed record PopupParameters(object Sender, Action Action);

    readonly List<PopupParameters> popupParameters = [];
    readonly Dictionary<object, Action> waiting = [];

    /// <summary>Queued popups, the one on the screen included.</summary>
    public int WindowsCount => popupParameters.Count;
    /// <summary>Whose popup is on the screen.</summary>
    public object? Shown => popupParameters.FirstOrDefault()?.Sender;

    /// <summary>The player is in the shop and looks at no window, and none is about to open.</summary>
    public static bool IsFree =>
        BottomMenu.Instance.Object.Active && !QuilletController.Instance.IsPlaying && Keys.TopWindow == null && Instance.WindowsCount == 0;

    /// <summary>
    /// For what nobody has asked for. It waits until the player is in the shop and looks at no window: nobody wants a newspaper in
    /// the middle of a story, a sale or a game. Of what the same sender says meanwhile only the last is heard.
    /// </summary>
    public void WhenFree(object sender, Action action)
    {
        var isNew = !waiting.ContainsKey(sender);
        waiting[sender] = action;
        if (isNew) ShowWhenFree(sender);
    }

    void ShowWhenFree(object sender)
    {
        if (IsFree)
        {
            waiting.Remove(sender, out var action);
            action!();
        }
        else After(PatienceSeconds, () => ShowWhenFree(sender));
    }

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
