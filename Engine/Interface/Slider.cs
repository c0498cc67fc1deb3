namespace Hollix;

using System.Numerics;

/// <summary>A value from 0 to 1 as a bar; with a knob also to set it.</summary>
public class Slider : Control, IPointerDrag, IKeyTarget
{
    const float KeyStep = 0.05f;

    [Authored] float value;
    [Authored] RectTransform? fill, knob;
    /// <summary>The fill is at least so wide, for its rounded ends; at zero it is hidden.</summary>
    public float LeastFill = 36;
    [Authored] List<ClickAction> changed = [];
    float grip;

    public event Action<float>? ValueChanged;

    public float Value
    {
        get => value;
        set
        {
            if (!SetWithoutNotify(value)) return;
            Run(changed, null, "change");
            Tell(ValueChanged, this.value);
        }
    }

    public RectTransform? Fill
    {
        get => fill;
        set
        {
            fill = value;
            Show();
        }
    }

    public RectTransform? Knob
    {
        get => knob;
        set
        {
            knob = value;
            Show();
        }
    }

    public override bool CanPress => knob != null && CanUse;
    internal override RectTransform FocusPlace => knob ?? Rect;

    public void BindChanged(ClickAction action) => changed.Add(action);

    /// <summary>False when nothing changed. Not a number counts as zero.</summary>
    public bool SetWithoutNotify(float wanted)
    {
        wanted = float.IsNaN(wanted) ? 0 : Math.Clamp(wanted, 0, 1);
        if (wanted == value) return false;
        value = wanted;
        Show();
        return true;
    }

    protected override object BoundValue => value;

    protected override void WhenResized() => Show();

    protected override void Show()
    {
        if (Object == null) return;
        var width = Rect.Size.X;
        if (fill != null)
        {
            fill.Object.SetActive(value > 0);
            (fill.AnchorMin, fill.AnchorMax, fill.Pivot) = (Vector2.Zero, new Vector2(0, 1), new Vector2(0, 0.5f));
            fill.SizeDelta = new Vector2(Math.Max(Math.Min(LeastFill, width), width * value), 0);
            fill.AnchoredPosition = Vector2.Zero;
        }
        if (knob == null) return;
        (knob.AnchorMin, knob.AnchorMax, knob.Pivot) = (new Vector2(value, 0.5f), new Vector2(value, 0.5f), new Vector2(0.5f));
        knob.AnchoredPosition = Vector2.Zero;
        if (knob.Object.Get<Image>() is { } face) Light(face, IsOver && CanUse ? Theme.Current.States.Hover : 0);
    }

    // ---- the player; without a knob it only shows

    /// <summary>From the left end, as far as the pointer is.</summary>
    float At(PointerEvent e) => (Rect.FromScreen(e.Position).X - Rect.Min.X) / Math.Max(1, Rect.Size.X);

    protected override void PointerPressed(PointerEvent e)
    {
        // Taken by its knob it stays where it is; elsewhere the knob comes to the pointer.
        grip = knob!.Contains(knob.FromScreen(e.Position)) ? value - At(e) : 0;
        Value = At(e) + grip;
    }

    void IPointerDrag.DragStarted(PointerEvent e)
    {
        if (!IsDown && Object.Parent is { } parent) Pointer.HandDragTo(parent, e.Finger);
    }

    void IPointerDrag.Dragged(PointerEvent e)
    {
        if (IsDown) Value = At(e) + grip;
    }

    void IPointerDrag.DragEnded(PointerEvent e) { }

    protected override void Confirm() { }

    bool IKeyTarget.KeyPressed(Key key, KeyModifiers modifiers)
    {
        if (!CanPress || key is not (Key.Left or Key.Right)) return false;
        Value += key == Key.Left ? -KeyStep : KeyStep;
        RunReleased();
        return true;
    }
}
