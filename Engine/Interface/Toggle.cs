/*
 * Holds one flag and shows it as one of two frames. Setting IsOn stores the flag through
 * SetWithoutNotify, which redraws, and only then runs the bound actions and ValueChanged, so
 * listeners already find the new state. A click or key goes through Confirm, which flips IsOn and
 * calls WhenSwitched after them.
 */
namespace Hollix;

/// <summary>On or off.</summary>
public class Toggle : Control, IPointerClick
{
    [Authored] bool isOn;
    [Authored] public string OnFrame = "toggle-on", OffFrame = "toggle-off";
    [Authored] List<ClickAction> changed = [];

    public event Action<bool>? ValueChanged;

    public bool IsOn
    {
        get => isOn;
        set
        {
            // Setting the same value ends here, so a listener that writes the value back starts no
            // circle.
            if (isOn == value) return;
            SetWithoutNotify(value);
            Run(changed, null, "change");
            Tell(ValueChanged, value);
        }
    }

    public void BindChanged(ClickAction action) => changed.Add(action);

    /// <summary>Tells nobody: for views that show a state and would hear themselves.</summary>
    public void SetWithoutNotify(bool on)
    {
        isOn = on;
        if (IsAwake) Show();
    }

    protected override object BoundValue => isOn;

    protected override void Show()
    {
        if (Target is not Image face) return;
        var (frame, isIn, hover) = (isOn ? OnFrame : OffFrame, IsDown && IsOver, Theme.Current.States.Hover);
        face.Sprite = ButtonLook.Choose(!Interactable ? frame + "-disabled" : isIn ? frame + "-pressed" : null, frame);
        // Without a "-pressed" sprite the press shows as negative light instead, so it still
        // differs from mere hovering.
        Light(face, !Interactable || !IsOver ? 0 : isIn && !Sprites.Exists(frame + "-pressed") ? -hover : hover);
        if (Interactable) Undim();
        else if (!IsDimmed && !Sprites.Exists(frame + "-disabled")) Dim(face);
    }

    /// <summary>A player switched it, and everything that this does is done.</summary>
    protected virtual void WhenSwitched() { }

    protected override void Confirm()
    {
        if (!CanUse) return;
        IsOn = !IsOn;
        Guard.Run(this, "switched", WhenSwitched);
    }

    void IPointerClick.PointerClicked(PointerEvent e) => Confirm();
}
