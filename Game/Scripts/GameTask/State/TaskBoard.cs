namespace NSGameTask.Save;

/// <summary>A board that was left for the one of another day.</summary>
public sealed class TaskBoard
{
    [Saved] int endDay, tokens;
    [Saved] bool seen;
    [Saved] List<string> claimedChestRewards = [];
    [Saved] List<DailyTaskInstance> dailyTaskInstances = [];

    TaskBoard() { }

    public TaskBoard(int endDay, int tokens, bool seen, List<string> claimedChestRewards, List<DailyTaskInstance> tasks) =>
        (this.endDay, this.tokens, this.seen, this.claimedChestRewards, dailyTaskInstances) = (endDay, tokens, seen, claimedChestRewards, tasks);

    /// <summary>Days since 1970.</summary>
    public int EndDay => endDay;
    public int Tokens => tokens;
    public bool Seen => seen;
    public List<string> ClaimedChestRewards => claimedChestRewards;
    public List<DailyTaskInstance> Tasks => dailyTaskInstances;
}
