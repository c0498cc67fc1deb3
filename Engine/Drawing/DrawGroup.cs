namespace Hollix;

/// <summary>
/// A subtree of the map that is drawn in one go, its objects in tree order. Groups are drawn by layer, then by depth
/// (further back first), then by order.
/// </summary>
public sealed class DrawGroup : Component
{
    public int Layer;
    public int Order;
    /// <summary>The name of the switch that can take the pointer away from it.</summary>
    public string Receiver = Receivers.MapObjects;

    static readonly List<DrawGroup> shown = [];

    protected override void WhenEnabled() => shown.Add(this);
    protected override void WhenDisabled() => shown.Remove(this);

    /// <summary>Those that are seen, back to front. Little moves between two frames, so putting them in order again is quick.</summary>
    internal static IReadOnlyList<DrawGroup> InOrder()
    {
        for (var i = 1; i < shown.Count; i++)
        {
            var group = shown[i];
            var at = i;
            for (; at > 0 && group.IsBehind(shown[at - 1]); at--) shown[at] = shown[at - 1];
            shown[at] = group;
        }
        return shown;
    }

    bool IsBehind(DrawGroup other)
    {
        if (Layer != other.Layer) return Layer < other.Layer;
        var (depth, otherDepth) = (Transform.Position.Z, other.Transform.Position.Z);
        if (depth != otherDepth) return depth > otherDepth;
        return Order != other.Order ? Order < other.Order : Number < other.Number;
    }
}
