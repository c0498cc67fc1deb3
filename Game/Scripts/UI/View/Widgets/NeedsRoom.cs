namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>What lies in it isn't seen on narrow screens: better nobody than somebody whose face is cut by the edge.</summary>
public sealed class NeedsRoom : View
{
    /// <summary>Width to height.</summary>
    [Authored] float leastShape;

    protected override void WhenCreated() => Look();
    protected override void WhenResized() => Look();

    void Look() => Object.GetOrAdd<OpacityGroup>().Alpha = Rect.Size.X < Rect.Size.Y * leastShape ? 0 : 1;
}
