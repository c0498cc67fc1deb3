namespace NSGameTask.Model;

using NSCopperKettle.Model;

/// <summary>A task that counts steps towards its first argument. Each kind hears what it counts.</summary>
public abstract class GameTaskInstance(string args) : Property(args)
{
    public int StepsNeeded { get; } = Arg<int>(args, 0);
    public Action<int>? StepCompletedAction { get; private set; }

    public void Setup(Action<int> callback) => StepCompletedAction = callback;
    /// <summary>Stops counting.</summary>
    public virtual void Detach() => StepCompletedAction = null;
    /// <summary>Opens the place where the task can be done.</summary>
    public virtual void GoToPanel() { }
}
