namespace NSGameTask.Model;

using System.Globalization;

/// <summary>A task that counts steps towards its first argument.</summary>
public abstract class GameTaskInstance(string args) : TaskKind(args)
{
    public int StepsNeeded { get; protected set; } = Arg<int>(args, 0);
    public Action<int>? StepCompletedAction { get; private set; }

    public void Setup(Action<int> callback) => StepCompletedAction = callback;

    /// <summary>How players read an amount of steps.</summary>
    public virtual string Text(int steps) => steps.ToString(CultureInfo.InvariantCulture);
    /// <summary>For those whose steps are seconds.</summary>
    protected static string TextOfTime(int seconds) => seconds == 0 ? "0" : LocalizationController.Instance.LocalizeStaticTime(TimeSpan.FromSeconds(seconds));

    protected void Count(int steps) => StepCompletedAction?.Invoke(steps);
    protected void CountIf(bool counts) => Count(counts ? 1 : 0);

    /// <summary>Stops counting.</summary>
    public override void Detach()
    {
        StepCompletedAction = null;
        base.Detach();
    }
}
