namespace NSCopperKettle.View;

using NSCopperKettle.Base;

/// <summary>Explains itself as long as it is pressed, or as long as the mouse rests on it.</summary>
public sealed class TooltipItem : UIView, IPointerPress, IPointerEnter
{
    const float RestSeconds = 0.4f;

    [Authored] string localizationId = "", arg1 = "";
    [Authored] bool onHover, beside;
    Func<string>? text;
    bool isHeld;

    public void Setup(string localizationId) => Setup(localizationId, arg1);

    public void Setup(string localizationId, string arg1)
    {
        // Something else stands here now.
        if (isHeld && (localizationId, arg1) != (this.localizationId, this.arg1)) LetGo();
        (this.localizationId, this.arg1) = (localizationId, arg1);
    }

    /// <summary>What changes is put into words when somebody wants to know it; with nothing to say no note comes.</summary>
    public void Ask(Func<string> text) => this.text = text;

    void IPointerPress.PointerPressed(PointerEvent e)
    {
        // The mouse has read it already; a button answers the press itself.
        if (onHover && Object.Get<Button>() != null) LetGo();
        else Explain(e.Position);
    }

    void IPointerPress.PointerReleased(PointerEvent e) => LetGo();

    void IPointerEnter.PointerEntered(PointerEvent e)
    {
        if (onHover) After(RestSeconds, () => Explain(Pointer.Position, beside ? NotePlace.Beside : NotePlace.Below));
    }

    void IPointerEnter.PointerLeft(PointerEvent e) => LetGo();
    protected override void WhenDisabled() => LetGo();

    void Explain(System.Numerics.Vector2 at, NotePlace place = NotePlace.Above)
    {
        isHeld = true;
        if (text != null) TooltipView.Instance.Show(text, at, place);
        else TooltipView.Instance.Show(localizationId, at, arg1, place);
    }

    void LetGo()
    {
        CancelCalls();
        if (!isHeld) return;
        isHeld = false;
        TooltipView.Existing?.Hide();
    }
}
