namespace Hollix;

/// <summary>A window that the keyboard closes and confirms while it is the top one.</summary>
public interface IKeyWindow
{
    void CancelKey();
    void ConfirmKey();
}

/// <summary>
/// Keys go to what has the focus, then to the top window: Escape closes it, Enter confirms it, Tab walks through its controls.
/// </summary>
public static class Keys
{
    static readonly List<IKeyWindow> windows = [];
    static readonly HashSet<Key> down = [];
    static readonly Queue<Action> reports = new();

    public static bool IsDown(Key key) => down.Contains(key);

    /// <summary>Nobody used the key: the game may.</summary>
    public static event Action<Key>? Unused;

    public static void Open(IKeyWindow window)
    {
        windows.Remove(window);
        windows.Add(window);
    }

    public static void Close(IKeyWindow window) => windows.Remove(window);

    public static void Press(Key key, KeyModifiers modifiers = KeyModifiers.None) => reports.Enqueue(() =>
    {
        down.Add(key);
        Handle(key, modifiers);
    });

    public static void Release(Key key) => reports.Enqueue(() => down.Remove(key));
    public static void Type(string text) => reports.Enqueue(() => (Focus.Current as IKeyTarget)?.TextTyped(text));

    internal static bool HasReports => reports.Count > 0 || down.Count > 0;

    internal static void Step()
    {
        for (var i = reports.Count; i > 0; i--) Guard.Run("Keys", "key", reports.Dequeue());
    }

    static void Handle(Key key, KeyModifiers modifiers)
    {
        if (Focus.Current is { IsAlive: true, Object.Active: true } focused)
        {
            if (focused is IKeyTarget target && target.KeyPressed(key, modifiers)) return;
            if (key is Key.Enter or Key.Space && focused is IFocusable { CanFocus: true } control)
            {
                control.Confirm();
                return;
            }
        }
        windows.RemoveAll(w => w is Component { IsAlive: false });
        var top = windows.LastOrDefault();
        switch (key)
        {
            case Key.Tab:
                Walk(top, modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
                break;
            case Key.Escape when top != null:
                top.CancelKey();
                break;
            case Key.Enter when top != null:
                top.ConfirmKey();
                break;
            default:
                Unused?.Invoke(key);
                break;
        }
    }

    static void Walk(IKeyWindow? window, int step)
    {
        var roots = window is Component { Object: { } at } ? [at] : Scenes.Roots;
        var stops = roots.SelectMany(r => r.All<IFocusable>(includeInactive: false)).Where(c => c.CanFocus).Cast<Component>()
            .Where(c => c.Object.Active).ToList();
        if (stops.Count == 0) return;
        var now = Focus.Current == null ? -1 : stops.IndexOf(Focus.Current);
        Focus.Set(stops[now < 0 && step < 0 ? stops.Count - 1 : (now + step + stops.Count) % stops.Count]);
    }

    internal static void Reset()
    {
        windows.Clear();
        down.Clear();
        reports.Clear();
        Unused = null;
    }
}
