namespace Hollix;

using System.Numerics;

/// <summary>Which frames and changes a button shows in its states.</summary>
public sealed record ButtonLook(string Frame, string? Pressed = null, string? Disabled = null)
{
    public static ButtonLook Of(string frame) => new(frame, frame + "-pressed", frame + "-disabled");
}

/// <summary>Something to press. Its target shows the state; what lies inside moves down with the face.</summary>
public class Button : Component, IPointerClick, IPointerPress, IPointerEnter, IFocusable
{
    const float Shift = 4, Hover = 0.06f, DisabledIcon = 0.45f;

    [Authored] bool interactable = true;
    [Authored] public ButtonLook? Look;
    [Authored] public Graphic? Target;
    [Authored] List<ClickAction> bound = [];
    bool isDown, isOver;

    /// <summary>Before any handler, for the sound of every button.</summary>
    public static event Action<Button>? AnyClicked;

    public event Action? Clicked;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (!value) isDown = false;
            Show();
        }
    }

    public bool IsDown => isDown;

    /// <summary>Calls an operation of a component; what templates bind.</summary>
    public void Bind(ClickAction action) => bound.Add(action);

    /// <summary>Runs the handlers, whether or not a player could press the button.</summary>
    public void Click()
    {
        AnyClicked?.Invoke(this);
        foreach (var action in bound.ToArray()) Guard.Run(this, "click", action.Run);
        foreach (var handler in Clicked?.GetInvocationList() ?? []) Guard.Run(this, "click", (Action)handler);
    }

    public void ClearClicks() => Clicked = null;

    bool CanPress => interactable && OpacityGroup.LetsUse(Object);

    void IPointerClick.PointerClicked(PointerEvent e)
    {
        if (CanPress) Click();
    }

    void IPointerPress.PointerPressed(PointerEvent e) => SetDown(CanPress);
    void IPointerPress.PointerReleased(PointerEvent e) => SetDown(false);

    void IPointerEnter.PointerEntered(PointerEvent e)
    {
        isOver = true;
        Show();
    }

    void IPointerEnter.PointerLeft(PointerEvent e)
    {
        isOver = false;
        Show();
    }

    bool IFocusable.CanFocus => CanPress;
    void IFocusable.Confirm() => Click();

    void SetDown(bool down)
    {
        if (isDown == down) return;
        isDown = down;
        Show();
    }

    protected override void WhenEnabled() => Show();

    protected override void WhenDisabled() => isDown = isOver = false;

    void Show()
    {
        if (Target is not Image face) return;
        face.Brightness = isOver && interactable && !isDown ? Hover : 0;
        if (Look == null) return;
        var frame = !interactable ? Look.Disabled : isDown ? Look.Pressed : null;
        face.Sprite = Sprites.Find(frame != null && Sprites.Exists(frame) ? frame : Look.Frame);
        foreach (var child in Object.Children)
        {
            if (child.Transform is not RectTransform rect) continue;
            var shift = child.Get<Shifted>() ?? child.Add<Shifted>();
            shift.To(rect, isDown ? -Shift : 0);
            if (child.Get<Image>() is { } icon) icon.Color = icon.Color.WithAlpha(interactable ? 1 : DisabledIcon);
        }
    }

    /// <summary>Remembers how far a part of the button was moved.</summary>
    sealed class Shifted : Component
    {
        float by;

        public void To(RectTransform rect, float wanted)
        {
            if (by == wanted) return;
            rect.AnchoredPosition += new Vector2(0, wanted - by);
            by = wanted;
        }
    }
}
