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
    /// <summary>Letters that a writing aid is still putting together; nothing when it is done.</summary>
    void TextComposed(string text) { }
}

/// <summary>Hears when its object becomes the one that the player is at, and when it no longer is.</summary>
public interface IFocusChange
{
    void FocusGained();
    void FocusLost();
}

/// <summary>What the player is at: pressed last, or reached with the keyboard.</summary>
public static class Focus
{
    static Component? current;

    /// <summary>The keyboard went there; Enter acts on it and not on the window.</summary>
    internal static bool IsReached { get; private set; }

    /// <summary>Enter acts on it, but the keyboard hasn't shown the player where it is.</summary>
    internal static bool IsOffered { get; private set; }

    /// <summary>None while its object is hidden.</summary>
    public static Component? Current => current is { IsAwake: true } ? current : null;
    public static event Action<Component?>? Changed;

    public static void Set(Component? component)
    {
        if (component == null && current != null && IsReached && !IsOffered) FocusWalk.Leave(current);
        IsReached = IsOffered = false;
        FocusRing.Hide();
        if (current == component) return;
        var old = current;
        current = component;
        Tell(old, c => c.FocusLost());
        Tell(component, c => c.FocusGained());
        Changed?.Invoke(component);
    }

    static void Tell(Component? component, Action<IFocusChange> action)
    {
        if (component is not { IsAlive: true }) return;
        foreach (var part in component.Object.Components.OfType<IFocusChange>().ToArray()) Guard.Run(part, "focus", () => action(part));
    }

    /// <summary>What was hidden or destroyed has no focus.</summary>
    internal static void LeaveTheLost()
    {
        if (current is { IsAwake: false }) Set(null);
    }

    /// <summary>The one thing to do next: Enter does it at once, and Tab goes there first.</summary>
    public static void Offer(Component component)
    {
        Set(component);
        IsReached = IsOffered = true;
    }

    /// <summary>The keyboard went there: the player has to see where that is.</summary>
    public static void Reach(Component component)
    {
        Set(component);
        IsReached = true;
        for (var at = component.Object; at != null; at = at.Parent)
            if (at.Get<ScrollView>() is { IsAwake: true } view && at != component.Object) view.Show(component.Rect, smoothly: true);
        if (component is InputField field) field.SelectAll();
        if (component is Control control) FocusRing.Show(control.FocusPlace);
    }

    internal static void Pressed(SceneObject? target)
    {
        for (var at = target; at != null; at = at.Parent)
            if (at.Components.FirstOrDefault(c => c.IsAwake && c is IKeyTarget or IFocusable { CanFocus: true }) is { } found)
            {
                Set(found);
                return;
            }
        // What is offered stays the next thing to do, wherever else the player has tried.
        if (!IsOffered || Current == null) Set(null);
    }

    internal static void Reset()
    {
        current = null;
        Changed = null;
        IsReached = IsOffered = false;
        FocusRing.Reset();
        FocusWalk.Reset();
    }
}
