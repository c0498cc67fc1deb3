namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>Windows stay in the middle of a high screen; whoever stands beside one still comes up from the lower edge.</summary>
public sealed class PersonBeside : View
{
    const float DrawnFor = 1080;

    Vector2 place;

    protected override void WhenCreated()
    {
        place = Rect.AnchoredPosition;
        Stand();
    }

    protected override void WhenResized() => Stand();

    void Stand() => Rect.AnchoredPosition = place - new Vector2(0, Math.Max(0, (Transform.Canvas!.Size.Y - DrawnFor) / 2));
}
