namespace NSGameTask.Save;

using NSGameTask.Model;

/// <summary>How far a task of a board is.</summary>
public sealed class DailyTaskInstance
{
    [Saved] int step;
    [Saved] bool claimed;
    [Saved] DailyTask dailyTask = null!;

    DailyTaskInstance() { }
    public DailyTaskInstance(DailyTask task) => dailyTask = task;

    public int Step => step;
    public bool Claimed => claimed;
    public bool Completed => GameTaskInstance is { } task && step >= task.StepsNeeded;
    public DailyTask DailyTask => dailyTask;
    public GameTaskInstance? GameTaskInstance { get; private set; }

    public void Reinstance() { }
    public void StepCompleted(int steps) { }
    public void ClaimRewards() { }
    public void Detach() => GameTaskInstance?.Detach();
}
