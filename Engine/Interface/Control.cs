namespace Hollix;

/// <summary>Something to use with the pointer or the keyboard. It shows whether it can be used and what is done to it.</summary>
public abstract class Control : Component, IPointerEnter, IPointerPress, IFocusable
{
    [Authored] bool interactable = true;
    [Authored] Graphic? target;
    [Authored] List<ClickAction> pressed = [], released = [];
    [Authored] List<Graphic> dimmed = [];
    bool isOver, isDown;
    Tween? lighting;
    Image? lit;
    float light;

    /// <summary>Each press is followed by exactly one release, also when the control is disabled or hidden under the finger.</summary>
    public event Action? Pressed, Released;

    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (!value) SetDown(false);
            if (IsAwake) Show();
        }
    }

    /// <summary>The picture that shows the state.</summary>
    public Graphic? Target
    {
        get => target;
        set
        {
            if (target == value) return;
            target = value;
            if (IsAwake) Show();
        }
    }

    public bool IsDown => isDown;
    public bool IsOver => isOver;
    /// <summary>Interactable, and so is everything around it.</summary>
    public bool CanUse => interactable && IsAwake && OpacityGroup.LetsUse(Object);

    /// <summary>A press would do something.</summary>
    public virtual bool CanPress => CanUse;

    /// <summary>What is framed when the keyboard comes here.</summary>
    internal virtual RectTransform FocusPlace => Rect;

    public void BindPressed(ClickAction action) => pressed.Add(action);
    public void BindReleased(ClickAction action) => released.Add(action);

    /// <summary>Brings the look in line with the state.</summary>
    protected abstract void Show();
    /// <summary>Handed to bound operations that take one.</summary>
    protected virtual object? BoundValue => null;
    protected abstract void Confirm();

    protected void Run(IEnumerable<ClickAction> actions, Action? handlers, string what)
    {
        foreach (var action in actions.ToArray())
            Guard.Run(this, what, () =>
            {
                if (BoundValue is { } value) action.Run(value);
                else action.Run();
            });
        foreach (var handler in handlers?.GetInvocationList() ?? []) Guard.Run(this, what, (Action)handler);
    }

    protected void Tell<T>(Action<T>? handlers, T value)
    {
        foreach (var handler in handlers?.GetInvocationList() ?? []) Guard.Run(this, "change", () => ((Action<T>)handler)(value));
    }

    protected override void WhenEnabled() => Show();

    protected override void WhenDisabled()
    {
        SetDown(false);
        Show();
    }

    void SetDown(bool down)
    {
        if (isDown == down) return;
        isDown = down;
        Show();
        if (down) Run(pressed, Pressed, "press");
        else RunReleased();
    }

    protected void RunReleased() => Run(released, Released, "release");

    protected virtual void PointerPressed(PointerEvent e) { }

    void IPointerPress.PointerPressed(PointerEvent e)
    {
        if (!CanPress) return;
        PointerPressed(e);
        SetDown(true);
    }

    void IPointerPress.PointerReleased(PointerEvent e) => SetDown(false);

    void IPointerEnter.PointerEntered(PointerEvent e) => SetOver(true);
    void IPointerEnter.PointerLeft(PointerEvent e) => SetOver(false);

    void SetOver(bool over)
    {
        isOver = over;
        Show();
    }

    bool IFocusable.CanFocus => CanPress;

    /// <summary>A key presses it and lets it go at once.</summary>
    void IFocusable.Confirm()
    {
        if (CanPress) SetDown(true);
        SetDown(false);
        Confirm();
    }

    protected Image? Lit => lit;

    /// <summary>Grows lighter or darker, not in one blink.</summary>
    protected void Light(Image? face, float to)
    {
        if (face != lit)
        {
            lighting?.Kill();
            if (lit is { IsAlive: true }) lit.Brightness = 0;
            (lit, light) = (face, 0);
        }
        if (face == null || to == light) return;
        light = to;
        lighting?.Kill();
        if (!IsAwake) face.Brightness = to;
        else lighting = Tween.Float(this, face.Brightness, to, Theme.Current.Seconds("hover"), value => face.Brightness = value).RealTime();
    }

    // ---- paler while disabled

    protected bool IsDimmed => dimmed.Count > 0;

    /// <summary>A dimmed graphic was copied: each dimmed control above the copy will undim it, too. Returns how many there are.</summary>
    internal static int Adopt(Graphic copy)
    {
        var count = 0;
        for (var at = copy.Object; at != null; at = at.Parent)
        {
            if (at.Get<Control>() is not { IsDimmed: true } control) continue;
            if (!control.dimmed.Contains(copy)) control.dimmed.Add(copy);
            count++;
        }
        return count;
    }

    protected void Dim(Graphic part)
    {
        dimmed.Add(part);
        part.Dim(true);
    }

    protected void Undim()
    {
        foreach (var part in dimmed)
            if (part.IsAlive) part.Dim(false);
        dimmed.Clear();
    }
}
