namespace NSGameTask.Save;

using NSCopperKettle.Model;
using NSGameTask.Model;
using NSReward.Model;

/// <summary>How far a task of a board is.</summary>
public sealed class DailyTaskInstance
{
    [Saved] int step;
    [Saved] bool claimed;
    [Saved] DailyTask dailyTask = null!;

    DailyTaskInstance() { }

    public DailyTaskInstance(DailyTask task)
    {
        dailyTask = task;
        Reinstance();
    }

    public int Step => step;
    public bool Claimed => claimed;
    public bool Completed => GameTaskInstance is { } task && step >= task.StepsNeeded;
    public bool CanClaim => Completed && !claimed;
    public DailyTask DailyTask => dailyTask;
    [field: NotSaved] public GameTaskInstance? GameTaskInstance { get; private set; }
    /// <summary>From 0 to 1.</summary>
    public float Progress => GameTaskInstance is { StepsNeeded: > 0 } task ? Math.Min(1, (float)step / task.StepsNeeded) : Completed ? 1 : 0;

    public void Reinstance()
    {
        try
        {
            GameTaskInstance = Property.CreateInstance<GameTaskInstance>(new KeyStringPair(dailyTask.GameTaskType, dailyTask.Parameters));
        }
        catch (Exception error)
        {
            // It stays on the board and never ends; the others go on.
            Log.Error($"[Tasks] '{dailyTask.GetID()}' can't be counted: {error.Message}");
        }
        if (Completed) Detach();
        else GameTaskInstance?.Setup(StepCompleted);
    }

    public void StepCompleted(int steps)
    {
        if (steps <= 0 || Completed) return;
        step += steps;
        GameTaskController.Instance.DailyTaskStepCompleted(this);
        if (!Completed) return;
        Detach();
        GameTaskController.Instance.DailyTaskCompleted(this);
    }

    public List<Reward> ClaimRewards()
    {
        claimed = true;
        return dailyTask.ClaimRewards();
    }

    public void Detach() => GameTaskInstance?.Detach();
}
