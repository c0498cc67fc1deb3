namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>
/// Windows stay in the middle of a high screen; whoever stands beside one still comes up from the lower edge. Where less than half
/// of her face would be seen she stays away: she never stands on what is to be read.
/// </summary>
public sealed class PersonBeside : View
{
    const float DrawnFor = 1080;

    float height;

    protected override void WhenCreated() => height = Rect.AnchoredPosition.Y;

    protected override void WhenEnabled()
    {
        Stand();
        Screen.Resized += Stand;
    }

    protected override void WhenDisabled() => Screen.Resized -= Stand;

    void Stand()
    {
        var size = Transform.Canvas!.Size;
        Rect.AnchoredPosition = Rect.AnchoredPosition with { Y = height - Math.Max(0, (size.Y - DrawnFor) / 2) };
        Object.GetOrAdd<OpacityGroup>().Alpha = Middle(size.X) < 0 ? 0 : 1;
    }

    /// <summary>From the left edge of the screen, as it is laid out, whatever moves while the window opens.</summary>
    float Middle(float width)
    {
        var left = width / 2;
        for (var at = Object; at.Parent?.Transform is RectTransform; at = at.Parent) left += at.Transform.LocalPosition.X;
        return left;
    }
}
