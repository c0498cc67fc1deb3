namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Explains itself as long as it is pressed.</summary>
public sealed class TooltipItem : UIView, IPointerPress
{
    [Authored] string localizationId = "", arg1 = "";
    bool isHeld;

    public void Setup(string localizationId) => this.localizationId = localizationId;
    public void Setup(string localizationId, string arg1) => (this.localizationId, this.arg1) = (localizationId, arg1);

    void IPointerPress.PointerPressed(PointerEvent e)
    {
        isHeld = true;
        TooltipView.Instance.Show(localizationId, e.Position, arg1);
    }

    void IPointerPress.PointerReleased(PointerEvent e) => LetGo();
    protected override void WhenDisabled() => LetGo();

    void LetGo()
    {
        if (!isHeld) return;
        isHeld = false;
        TooltipView.Instance?.Hide();
    }
}
