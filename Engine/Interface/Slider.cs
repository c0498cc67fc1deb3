namespace Hollix;

using System.Numerics;

/// <summary>A value from 0 to 1 as a bar; with a knob also to set it.</summary>
public class Slider : Component, IPointerPress, IPointerDrag, IKeyTarget, IFocusable
{
    [Authored] float value;
    [Authored] bool interactable = true;
    [Authored] public RectTransform? Fill;
    [Authored] public RectTransform? Knob;
    /// <summary>The fill is at least so wide, for its rounded ends; at zero it is hidden.</summary>
    [Authored] public float LeastFill = 36;
    [Authored] List<ClickAction> changed = [], released = [];

    public event Action<float>? ValueChanged;

    public float Value
    {
        get => value;
        set
        {
            if (!SetWithoutNotify(value)) return;
            ValueChanged?.Invoke(this.value);
            foreach (var action in changed) Guard.Run(this, "change", () => action.Run(this.value));
        }
    }

    public bool Interactable { get => interactable; set => interactable = value; }

    public void BindChanged(ClickAction action) => changed.Add(action);
    public void BindReleased(ClickAction action) => released.Add(action);

    /// <summary>False when nothing changed. Not a number counts as zero.</summary>
    public bool SetWithoutNotify(float wanted)
    {
        wanted = float.IsNaN(wanted) ? 0 : Math.Clamp(wanted, 0, 1);
        if (wanted == value) return false;
        value = wanted;
        Show();
        return true;
    }

    protected override void WhenEnabled() => Show();
    protected override void WhenResized() => Show();

    void Show()
    {
        var width = Rect.Size.X;
        if (Fill is { } fill)
        {
            fill.Object.SetActive(value > 0);
            fill.AnchorMin = Vector2.Zero;
            fill.AnchorMax = new Vector2(0, 1);
            fill.Pivot = new Vector2(0, 0.5f);
            fill.SizeDelta = new Vector2(Math.Max(Math.Min(LeastFill, width), width * value), 0);
            fill.AnchoredPosition = Vector2.Zero;
        }
        if (Knob is not { } knob) return;
        knob.AnchorMin = knob.AnchorMax = new Vector2(0, 0.5f);
        knob.AnchoredPosition = new Vector2(width * value, 0);
    }

    void Follow(PointerEvent e)
    {
        if (!interactable || Knob == null || Transform.Canvas is not { } canvas) return;
        var left = Rect.LocalToRoot.M41 + Rect.Min.X;
        Value = (canvas.FromScreen(e.Position).X - left) / Rect.Size.X;
    }

    void Release()
    {
        if (interactable && Knob != null) foreach (var action in released) Guard.Run(this, "release", () => action.Run(value));
    }

    void IPointerPress.PointerPressed(PointerEvent e) => Follow(e);
    void IPointerPress.PointerReleased(PointerEvent e) => Release();
    void IPointerDrag.DragStarted(PointerEvent e) => Follow(e);
    void IPointerDrag.Dragged(PointerEvent e) => Follow(e);
    void IPointerDrag.DragEnded(PointerEvent e) { }

    bool IFocusable.CanFocus => interactable && Knob != null;
    void IFocusable.Confirm() { }

    bool IKeyTarget.KeyPressed(Key key, KeyModifiers modifiers)
    {
        if (Knob == null || key is not (Key.Left or Key.Right)) return false;
        Value += key == Key.Left ? -0.05f : 0.05f;
        Release();
        return true;
    }
}
