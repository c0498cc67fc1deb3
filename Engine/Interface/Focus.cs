namespace Hollix;

/// <summary>Something that the keyboard can reach.</summary>
public interface IFocusable
{
    bool CanFocus { get; }
    /// <summary>Enter or the space bar.</summary>
    void Confirm();
}

/// <summary>A component that hears keys while it has the focus.</summary>
public interface IKeyTarget
{
    /// <summary>True when the key was used.</summary>
    bool KeyPressed(Key key, KeyModifiers modifiers);
    void TextTyped(string text) { }
}

/// <summary>What the keyboard acts on.</summary>
public static class Focus
{
    static Component? current;

    /// <summary>None while its object is hidden.</summary>
    public static Component? Current => current is { IsAwake: true } ? current : null;
    public static event Action<Component?>? Changed;

    public static void Set(Component? component)
    {
        FocusRing.Hide();
        if (current == component) return;
        current = component;
        Changed?.Invoke(component);
        Engine.Invalidate();
    }

    /// <summary>What was hidden or destroyed has no focus.</summary>
    internal static void LeaveTheLost()
    {
        if (current is { IsAwake: false }) Set(null);
    }

    /// <summary>The keyboard went there: the player has to see where that is.</summary>
    internal static void Reach(Component component)
    {
        Set(component);
        for (var at = component.Object; at != null; at = at.Parent)
            if (at.Get<ScrollView>() is { IsAwake: true } view && at != component.Object) view.Show(component.Rect, smoothly: true);
        if (component is Control) FocusRing.Show(component.Rect);
    }

    internal static void Pressed(SceneObject? target)
    {
        for (var at = target; at != null; at = at.Parent)
            if (at.Components.FirstOrDefault(c => c is IKeyTarget && c.IsAwake) is { } found)
            {
                Set(found);
                return;
            }
        Set(null);
    }

    internal static void Reset()
    {
        current = null;
        Changed = null;
        FocusRing.Reset();
    }
}
