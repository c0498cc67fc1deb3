namespace Hollix;

using System.Numerics;

/// <summary>Something to press. Its target shows the state, or the first picture inside; what lies inside moves down with the face.</summary>
public class Button : Control, IPointerClick
{
    [Authored] ButtonLook? look;
    [Authored] List<ClickAction> bound = [];
    /// <summary>The frame that was put on last.</summary>
    Sprite? frame;

    public event Action? Clicked;

    /// <summary>The one whose press is being answered.</summary>
    public static Button? Answered { get; private set; }

    /// <summary>None leaves the picture as it is; it is only lit and darkened.</summary>
    public ButtonLook? Look
    {
        get => look;
        set
        {
            look = value;
            if (IsAwake) Show();
        }
    }

    /// <summary>Calls an operation of a component; what templates bind. These come before all handlers.</summary>
    public void Bind(ClickAction action) => bound.Add(action);

    /// <summary>Runs the handlers in their order, whether or not a player could press the button.</summary>
    public void Click() => Run(bound, Clicked, "click");

    /// <summary>A player pressed it, and everything that this does is done.</summary>
    protected virtual void WhenClicked() { }

    /// <summary>Says no: it was pressed while it can't be used, or what it stands for can't be done now.</summary>
    public virtual void Refuse() { }

    protected override void Confirm()
    {
        if (IsAwake && !Interactable) Guard.Run(this, "refused", Refuse);
        if (!CanUse) return;
        Answered = this;
        Click();
        Answered = null;
        Guard.Run(this, "clicked", WhenClicked);
    }

    void IPointerClick.PointerClicked(PointerEvent e) => Confirm();

    protected override void Show()
    {
        var (states, isIn) = (Theme.Current.States, IsDown && IsOver);
        Rect.ContentShift = new Vector2(0, isIn ? -states.Shift : 0);
        Light(Target as Image ?? (IsOver ? FirstPicture : Lit), !Interactable || !IsOver ? 0 : !isIn ? states.Hover : look == null ? -states.Hover : 0);
        if (look != null && Target is Image face && Wears(face))
            face.Sprite = frame = ButtonLook.Choose(!Interactable ? look.Disabled : isIn ? look.Pressed : null, look.Frame);
        if (Interactable) Undim();
        else if (!IsDimmed) DimParts();
    }

    /// <summary>A face that was given another picture since, like that of a locked card, keeps it.</summary>
    bool Wears(Image face) => frame == null || face.Sprite == frame || face.Sprite == Sprites.Find(look!.Frame);

    /// <summary>Shows what is done to a button that was given no face.</summary>
    Image? FirstPicture => Object.All<Image>(includeInactive: false).FirstOrDefault(picture => picture is { Enabled: true, Sprite: not null, Color.A: > 0 });

    void DimParts()
    {
        if (look == null)
        {
            if (Target != null) Dim(Target);
            return;
        }
        foreach (var part in Object.All<Graphic>())
            if (part != Target && part is Image or Label) Dim(part);
    }
}
