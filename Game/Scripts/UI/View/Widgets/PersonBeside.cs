namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>
/// Windows stay in the middle of a high screen; whoever stands beside one still comes up from the lower edge. On a narrow screen
/// she steps up to the window. Where her face would be cut even so she stays away: she never stands on what is to be read.
/// </summary>
public sealed class PersonBeside : View
{
    const float DrawnFor = 1080;
    const float HalfFace = 86;
    /// <summary>With it, hands reach the window's frame.</summary>
    const float LongestStep = 32;

    Vector2 place;

    protected override void WhenCreated() => place = Rect.AnchoredPosition;

    protected override void WhenEnabled()
    {
        Stand();
        Screen.Resized += Stand;
    }

    protected override void WhenDisabled() => Screen.Resized -= Stand;

    void Stand()
    {
        var size = Transform.Canvas!.Size;
        Rect.AnchoredPosition = place;
        // The window may have moved with the screen.
        Layout.Run();
        var step = Math.Max(0, HalfFace - Middle(size.X));
        Rect.AnchoredPosition = place + new Vector2(step, -Math.Max(0, (size.Y - DrawnFor) / 2));
        Object.GetOrAdd<OpacityGroup>().Alpha = step > LongestStep ? 0 : 1;
    }

    /// <summary>From the left edge of the screen, as it is laid out, whatever moves while the window opens.</summary>
    float Middle(float width)
    {
        var left = width / 2;
        for (var at = Object; at.Parent?.Transform is RectTransform; at = at.Parent) left += at.Transform.LocalPosition.X;
        return left;
    }
}
