namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>What lies in it is seen only where there is room: better nobody than somebody whose face is cut by the edge.</summary>
public sealed class NeedsRoom : View
{
    [Authored] float leastWidth;

    protected override void WhenCreated() => Look();
    protected override void WhenResized() => Look();

    void Look() => Object.GetOrAdd<OpacityGroup>().Alpha = Rect.Size.X < leastWidth ? 0 : 1;
}
