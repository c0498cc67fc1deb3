namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Explains itself as long as it is pressed.</summary>
public sealed class TooltipItem : UIView, IPointerPress
{
    [Authored] string localizationId = "", arg1 = "";

    public void Setup(string localizationId) => this.localizationId = localizationId;
    public void Setup(string localizationId, string arg1) => (this.localizationId, this.arg1) = (localizationId, arg1);

    void IPointerPress.PointerPressed(PointerEvent e) => TooltipView.Instance.Show(localizationId, e.Position, arg1);
    void IPointerPress.PointerReleased(PointerEvent e) => TooltipView.Instance.Hide();
}
