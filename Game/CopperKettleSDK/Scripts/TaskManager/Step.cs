namespace NSCopperKettle.TaskManager;

/// <summary>Asked once a frame with the seconds it has waited.</summary>
public delegate bool UntilTaskPredicate(float elapsedTime);

public abstract class Step
{
    float timer;

    /// <summary>Seconds of frame time since this step became the head of its task.</summary>
    public float Timer => timer;
    public void Update() => timer += FrameTime.Delta;
    public abstract bool IsCompleted();
}

public sealed class StepTimeWait(float length) : Step
{
    public override bool IsCompleted() => Timer >= length;
}

public sealed class StepConditionWait(UntilTaskPredicate? condition) : Step
{
    public override bool IsCompleted() => condition?.Invoke(Timer) ?? true;
}

public sealed class StepAction(Action? action) : Step
{
    public override bool IsCompleted()
    {
        action?.Invoke();
        return true;
    }
}
