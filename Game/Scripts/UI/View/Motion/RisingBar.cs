namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>A bar over the shop comes up a little whenever it is shown.</summary>
public sealed class RisingBar : View
{
    const float Rise = 24, Seconds = 0.16f;
    Vector2? home;

    protected override void WhenEnabled()
    {
        var rect = Object.Rect;
        home ??= rect.AnchoredPosition;
        rect.AnchoredPosition = home.Value - new Vector2(0, Rise);
        rect.TweenAnchored(home.Value, Seconds).Ease(Ease.OutQuad).OwnedBy(this);
    }
}
