namespace Hollix;

/// <summary>Fades, or takes the pointer from, a whole subtree.</summary>
public sealed class OpacityGroup : Component
{
    [Authored] float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            Engine.Invalidate();
        }
    }

    /// <summary>Buttons below can be pressed.</summary>
    public bool Interactable = true;
    /// <summary>The pointer stops at what lies below.</summary>
    public bool BlocksPointer = true;
    /// <summary>Groups further up don't count here.</summary>
    public bool IgnoreParentGroups;
}
