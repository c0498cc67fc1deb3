namespace Hollix;

using System.Numerics;

public enum Key
{
    Other, Enter, Escape, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, C, D, S, V, W, X, Z, F11,
}

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4 }

/// <summary>A window that the keyboard closes and confirms while it is the top one.</summary>
public interface IKeyWindow
{
    void CancelKey();
    void ConfirmKey();
}

/// <summary>
/// Keys go to what has the focus, then to the top window: Escape closes it, Enter confirms it, Tab and arrows walk through its
/// controls. A window says Open and Close, or has a <see cref="KeyWindow"/> that does.
/// </summary>
public static class Keys
{
    static readonly List<IKeyWindow> windows = [];
    static readonly HashSet<Key> down = [];
    static readonly Queue<Action> reports = new();

    public static bool IsDown(Key key) => down.Contains(key);

    /// <summary>No window used the key: the game may. Who listened last is asked first, and who takes it says so; nobody else hears it then.</summary>
    public static event Func<Key, bool>? Unused;

    public static void Open(IKeyWindow window)
    {
        windows.Remove(window);
        windows.Add(window);
        // What had the focus lies behind the window now. Whoever types in front of it goes on typing.
        if (TopWindow == window) Focus.Set(null);
    }

    public static void Close(IKeyWindow window) => windows.Remove(window);

    /// <summary>In the order in which they opened.</summary>
    public static IReadOnlyList<IKeyWindow> Windows => windows;

    /// <summary>
    /// The one that Escape and Enter go to: what is seen in front, whichever opened last. A window may open behind another one.
    /// </summary>
    public static IKeyWindow? TopWindow => InFront(_ => true);

    static IKeyWindow? InFront(Func<IKeyWindow, bool> counts)
    {
        IKeyWindow? top = null;
        foreach (var window in windows)
            if (counts(window) && !(top is Component before && window is Component next && HitTest.IsBehind(next.Object, before.Object))) top = window;
        return top;
    }

    /// <summary>The keyboard repeats it while the key is held.</summary>
    public static void Press(Key key, KeyModifiers modifiers = KeyModifiers.None) => reports.Enqueue(() =>
    {
        var isRepeat = !down.Add(key);
        // A key that is held down must not close one window after the other.
        if (!isRepeat || key is not (Key.Enter or Key.Escape or Key.Space) || Focus.Current is InputField) Handle(key, modifiers);
    });

    public static void Release(Key key) => reports.Enqueue(() => down.Remove(key));
    public static void Type(string text) => reports.Enqueue(() => (Focus.Current as IKeyTarget)?.TextTyped(text));
    public static void Compose(string text) => reports.Enqueue(() => (Focus.Current as IKeyTarget)?.TextComposed(text));

    /// <summary>The window lost the keyboard: nothing is held any more.</summary>
    public static void ReleaseAll() => reports.Enqueue(down.Clear);

    internal static void Step()
    {
        Focus.LeaveTheLost();
        for (var i = reports.Count; i > 0; i--) Guard.Run("Keys", "key", reports.Dequeue());
    }

    static void Handle(Key key, KeyModifiers modifiers)
    {
        if (Focus.Current is { } focused && FocusWalk.IsOpen(focused.Object))
        {
            if (focused is IKeyTarget target && target.KeyPressed(key, modifiers)) return;
            // Also one that can't be used any more: whoever steps past the end hasn't confirmed the window.
            if (key is Key.Enter or Key.Space && Focus.IsReached && focused is Control and IFocusable control)
            {
                control.Confirm();
                return;
            }
        }
        windows.RemoveAll(w => w is Component { IsAlive: false });
        var top = InFront(w => w is not Component { Object: var at } || FocusWalk.IsOpen(at));
        if (!Use(key, modifiers, top, (top as Component)?.Object)) Offer(key);
    }

    static void Offer(Key key)
    {
        foreach (var listener in Unused?.GetInvocationList().Reverse() ?? [])
            if (((Func<Key, bool>)listener)(key)) return;
    }

    static bool Use(Key key, KeyModifiers modifiers, IKeyWindow? top, SceneObject? window)
    {
        switch (key)
        {
            case Key.Tab:
                FocusWalk.Next(window, modifiers.HasFlag(KeyModifiers.Shift) ? -1 : 1);
                return true;
            case Key.Left:
                return FocusWalk.Toward(window, -Vector2.UnitX);
            case Key.Right:
                return FocusWalk.Toward(window, Vector2.UnitX);
            case Key.Up:
                return FocusWalk.Toward(window, Vector2.UnitY);
            case Key.Down:
                return FocusWalk.Toward(window, -Vector2.UnitY);
            case Key.Escape when top != null:
                top.CancelKey();
                return true;
            case Key.Enter when top != null:
                top.ConfirmKey();
                return true;
            default:
                return false;
        }
    }

    internal static void Reset()
    {
        windows.Clear();
        down.Clear();
        reports.Clear();
        Unused = null;
    }
}
