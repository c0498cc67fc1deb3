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
            Engine.Touch();
        }
    }

    /// <summary>Buttons below can be pressed.</summary>
    public bool Interactable = true;
    /// <summary>The pointer stops at what lies below.</summary>
    public bool BlocksPointer = true;
    /// <summary>Groups further up don't count here.</summary>
    public bool IgnoreParentGroups;

    /// <summary>Whether the groups above leave the controls of an object usable.</summary>
    public static bool LetsUse(SceneObject from)
    {
        for (SceneObject? at = from; at != null; at = at.Parent)
            if (at.Get<OpacityGroup>() is { Enabled: true } group)
            {
                if (!group.Interactable) return false;
                if (group.IgnoreParentGroups) return true;
            }
        return true;
    }
}
