namespace Hollix;

/// <summary>On or off. Setting it from code tells nobody when asked so.</summary>
public sealed class Toggle : Component, IPointerClick, IFocusable
{
    [Authored] bool isOn;
    [Authored] public bool Interactable = true;
    [Authored] public Image? Target;
    [Authored] public string OnFrame = "toggle-on", OffFrame = "toggle-off";
    [Authored] List<ClickAction> changed = [];

    public event Action<bool>? ValueChanged;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            SetWithoutNotify(value);
            ValueChanged?.Invoke(value);
            foreach (var action in changed) Guard.Run(this, "change", () => action.Run(value));
        }
    }

    public void BindChanged(ClickAction action) => changed.Add(action);

    public void SetWithoutNotify(bool on)
    {
        isOn = on;
        if (Target != null) Target.Sprite = Sprites.Find(on ? OnFrame : OffFrame);
    }

    protected override void WhenEnabled() => SetWithoutNotify(isOn);

    void IPointerClick.PointerClicked(PointerEvent e) => ((IFocusable)this).Confirm();
    bool IFocusable.CanFocus => Interactable;

    void IFocusable.Confirm()
    {
        if (Interactable) IsOn = !IsOn;
    }
}
