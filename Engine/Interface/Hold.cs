namespace Hollix;

/// <summary>Repeats while the control on its object is held: once at the press, after a pause again and again.</summary>
public sealed class Hold : Component
{
    public float Delay = 0.4f, Period = 0.1f;
    [Authored] List<ClickAction> bound = [];

    public event Action? Repeated;

    public void Bind(ClickAction action) => bound.Add(action);

    protected override void WhenEnabled()
    {
        if (Get<Control>() is not { } control) return;
        control.Pressed += Begin;
        control.Released += End;
    }

    protected override void WhenDisabled()
    {
        End();
        if (Get<Control>() is not { } control) return;
        control.Pressed -= Begin;
        control.Released -= End;
    }

    void Begin()
    {
        Repeat(Delay, Period, Step);
        Step();
    }

    void End() => CancelCall(Step);

    void Step()
    {
        foreach (var action in bound) Guard.Run(this, "hold", action.Run);
        if (Repeated is { } repeated) Guard.Run(this, "hold", repeated);
    }
}
