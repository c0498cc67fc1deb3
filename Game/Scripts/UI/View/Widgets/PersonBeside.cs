namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>
/// Windows stay in the middle of a high screen; whoever stands beside one still comes up from the lower edge. On a narrow screen
/// she steps towards the window, so that her face is seen.
/// </summary>
public sealed class PersonBeside : View
{
    const float DrawnFor = 1080;
    /// <summary>From the middle of a face to the edge of the screen.</summary>
    const float LeastRoom = 156;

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
        Rect.AnchoredPosition = new Vector2(Math.Max(place.X, LeastRoom - RoomBesideWindow(size.X)), place.Y - Math.Max(0, (size.Y - DrawnFor) / 2));
    }

    /// <summary>As it is laid out, whatever moves while the window opens.</summary>
    float RoomBesideWindow(float width)
    {
        var window = (RectTransform)Object.Parent!.Transform;
        var left = width / 2 + window.Min.X;
        for (var at = Object.Parent; at.Parent?.Transform is RectTransform; at = at.Parent) left += at.Transform.LocalPosition.X;
        return left;
    }
}
