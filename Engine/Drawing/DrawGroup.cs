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
}
