namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSQuillet;

/// <summary>Shows popups one at a time, in the order they were asked for. What waits for its moment lets others go before it.</summary>
public sealed class PopupController : MonoController<PopupController>
{
    const float PatienceSeconds = 1;

    sealed record PopupParameters(object Sender, Action Action, Func<bool>? MayOpen);

    readonly List<PopupParameters> popupParameters = [];
    readonly List<(object Sender, Action Action)> waiting = [];
    bool isWaiting;
    /// <summary>The first is on the screen.</summary>
    bool isOpen;

    /// <summary>Queued popups, the one on the screen included.</summary>
    public int WindowsCount => popupParameters.Count;
    /// <summary>Whose popup is on the screen.</summary>
    public object? Shown => popupParameters.FirstOrDefault()?.Sender;

    /// <summary>The player is in the shop and looks at no window, and none is about to open.</summary>
    public static bool IsFree =>
        BottomMenu.Instance.Object.Active && !QuilletController.Instance.IsPlaying && Keys.TopWindow == null && Instance.WindowsCount == 0;

    /// <summary>
    /// For what nobody has asked for. It waits until the player is in the shop and looks at no window: nobody wants a newspaper in
    /// the middle of a story, a sale or a game. Whoever came first is heard first, and of what the same sender says meanwhile only
    /// the last.
    /// </summary>
    public void WhenFree(object sender, Action action)
    {
        var place = waiting.FindIndex(other => other.Sender == sender);
        if (place >= 0) waiting[place] = (sender, action);
        else waiting.Add((sender, action));
        if (!isWaiting) ShowWaiting();
    }

    void ShowWaiting()
    {
        Action? first = null;
        if (IsFree)
        {
            first = waiting[0].Action;
            waiting.RemoveAt(0);
        }
        isWaiting = waiting.Count > 0;
        if (isWaiting) After(PatienceSeconds, ShowWaiting);
        first?.Invoke();
    }

    /// <param name="mayOpen">Asked until it is true.</param>
    public void ShowPopupWindow(object sender, Action action, Func<bool>? mayOpen = null)
    {
        popupParameters.Add(new PopupParameters(sender, action, mayOpen));
        ShowNext();
    }

    /// <summary>For what comes by itself: behind a story nobody would see it.</summary>
    public void ShowAfterStory(object sender, Action action) =>
        ShowPopupWindow(sender, action, QuilletController.Instance.IsPlaying ? () => !QuilletController.Instance.IsPlaying : null);

    public void ClosePopupWindow(object sender)
    {
        if (!isOpen)
        {
            Log.Warning($"[PopupController] {sender} closed a popup, but none is open.");
            return;
        }
        popupParameters.RemoveAt(0);
        // A listener that fails keeps nobody else waiting.
        try { NotifyAll("OnClosePopupWindow", sender); }
        finally { isOpen = false; }
        ShowNext();
    }

    protected override void EachFrame() => ShowNext();

    void ShowNext()
    {
        if (isOpen || popupParameters.Count == 0) return;
        // Whoever asks for something gets it at once; news can wait.
        var popup = popupParameters.Find(asked => asked.MayOpen == null) ?? popupParameters[0];
        if (popup.MayOpen?.Invoke() == false) return;
        popupParameters.Remove(popup);
        popupParameters.Insert(0, popup);
        isOpen = true;
        // The action may close its own popup at once.
        popup.Action();
        NotifyAll("OnShowPopupWindow", popup.Sender);
    }
}
