namespace Hollix;

/// <summary>Something that the keyboard can reach.</summary>
public interface IFocusable
{
    bool CanFocus { get; }
    void Confirm();
}

/// <summary>A component that hears keys while it, or something below it, has the focus.</summary>
public interface IKeyTarget
{
    /// <summary>True when the key was used.</summary>
    bool KeyPressed(Key key, KeyModifiers modifiers);
    void TextTyped(string text) { }
}

public enum Key
{
    Other, Enter, Escape, Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, C, D, S, V, W, X, Z, F11,
}

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4 }

/// <summary>What the keyboard acts on.</summary>
public static class Focus
{
    public static Component? Current { get; private set; }
    public static event Action<Component?>? Changed;

    public static void Set(Component? component)
    {
        if (Current == component) return;
        Current = component;
        Changed?.Invoke(component);
        Engine.Invalidate();
    }

    internal static void Pressed(SceneObject? target)
    {
        for (var at = target; at != null; at = at.Parent)
            if (at.Components.FirstOrDefault(c => c is IKeyTarget) is { } found)
            {
                Set(found);
                return;
            }
        Set(null);
    }

    internal static void Reset()
    {
        Current = null;
        Changed = null;
    }
}
