namespace Hollix;

using System.Numerics;

/// <summary>
/// A subtree of the map that is drawn in one go, its objects in tree order. Groups are drawn by layer; things that stand on the
/// floor then by where they stand, all others by order and depth (further back first).
/// </summary>
public sealed class DrawGroup : Component
{
    static readonly List<DrawGroup> shown = [];
    static long arranged = -1;

    [Authored] int layer;
    [Authored] int order;
    [Authored] Vector2 footprint;

    /// <summary>One of <see cref="MapLayers"/>, or a number between.</summary>
    public int Layer { get => layer; set => Set(ref layer, value); }
    public int Order { get => order; set => Set(ref order, value); }
    /// <summary>Tiles it covers along x and y from the one it stands on; nothing for somebody who walks.</summary>
    public Vector2 Footprint { get => footprint; set => Set(ref footprint, value); }
    /// <summary>The name of the switch that can take the pointer away from it.</summary>
    public string Receiver = Receivers.MapObjects;

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Engine.Touch();
    }

    protected override void WhenEnabled()
    {
        shown.Add(this);
        arranged = -1;
    }

    protected override void WhenDisabled()
    {
        shown.Remove(this);
        arranged = -1;
    }

    /// <summary>Those that are seen, back to front.</summary>
    internal static List<DrawGroup> InOrder()
    {
        if (arranged == Engine.Changes) return shown;
        arranged = Engine.Changes;
        // Little moves between two frames, so putting them in order again is quick.
        for (var i = 1; i < shown.Count; i++)
        {
            var group = shown[i];
            var at = i;
            for (; at > 0 && group.IsBehind(shown[at - 1]); at--) shown[at] = shown[at - 1];
            shown[at] = group;
        }
        var first = shown.FindIndex(g => g.layer == MapLayers.Things);
        if (first >= 0) StandingOrder.Arrange(shown, first, shown.FindLastIndex(g => g.layer == MapLayers.Things) + 1 - first);
        return shown;
    }

    bool IsBehind(DrawGroup other)
    {
        if (layer != other.layer) return layer < other.layer;
        if (order != other.order) return order < other.order;
        var (depth, otherDepth) = (Transform.Position.Z, other.Transform.Position.Z);
        return depth != otherDepth ? depth > otherDepth : Number < other.Number;
    }
}
