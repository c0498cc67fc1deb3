namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;

/// <summary>
/// A bar over the shop comes up a little whenever it is shown. Escape and Enter press its buttons when no window wants them; the
/// other keys still move the shop.
/// </summary>
public sealed class RisingBar : View
{
    const float Rise = 24, Seconds = 0.16f;
    [Authored, Optional] Button? cancel, confirm;
    Vector2? home;

    protected override void WhenEnabled()
    {
        var rect = Object.Rect;
        home ??= rect.AnchoredPosition;
        rect.AnchoredPosition = home.Value - new Vector2(0, Rise);
        rect.TweenAnchored(home.Value, Seconds).Ease(Ease.OutQuad).OwnedBy(this);
        Keys.Unused += PressKey;
    }

    protected override void WhenDisabled() => Keys.Unused -= PressKey;

    bool PressKey(Key key)
    {
        var button = key switch { Key.Escape => cancel, Key.Enter => confirm, _ => null };
        if (button is not { Object.Active: true, CanUse: true, Transform.Canvas: { } canvas } || !Receivers.IsOpen(canvas.Receiver)) return false;
        ((IFocusable)button).Confirm();
        return true;
    }
}
