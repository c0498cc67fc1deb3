namespace NSGameTask.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameTask.Model;
using NSReward.Model;

/// <summary>A board of tasks with its tokens, until its time is over.</summary>
public sealed class GameTaskHolder : IObserver
{
    [Saved, Dated] Timer? timer;
    [Saved] int tokens;
    [Saved] bool seen;
    [Saved] List<string> claimedChestRewards = [];
    [Saved] List<DailyTaskInstance> dailyTaskInstances = [];
    /// <summary>Days since 1970 on which its boards end, the current one last: a clock that is turned back and forth brings none of them twice.</summary>
    [Saved] List<int> endDays = [];
    /// <summary>When the clock was ahead, each day's board goes on where it was left.</summary>
    [Saved] List<TaskBoard> otherBoards = [];
    const int RememberedDays = 40;
    GameTaskGroup? group;
    Func<TimeSpan> timeToReset = () => TimeSpan.Zero;

    public int Tokens => tokens;
    public bool Seen => seen;
    public Timer? Timer => timer;
    public GameTaskGroup GameTaskGroup => group!;
    public List<DailyTaskInstance> DailyTaskInstances => [.. dailyTaskInstances];
    public int WaitingTasks => dailyTaskInstances.Count(task => task.CanClaim);

    /// <param name="duration">From now to the next board.</param>
    public void Reinstance(GameTaskGroup taskGroup, Func<TimeSpan> duration)
    {
        (group, timeToReset) = (taskGroup, duration);
        CurrenciesController.Instance.Attach(this);
        foreach (var task in dailyTaskInstances.AsEnumerable().Reverse()) task.Reinstance();
        if (timer is { Initialized: true }) timer.Resume(SetupTimer, TimerCompleted, duration());
        else TimerCompleted();
        BringBack(EndDay);
    }

    int EndDay => (int)Math.Round((TimerController.Instance.DateTimeNow + timeToReset() - DateTime.UnixEpoch).TotalDays);

    public void SetupTimer(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(TimerCompleted);
    }

    public void TimerCompleted()
    {
        SetupTimer(timeToReset());
        var endDay = EndDay;
        BringBack(endDay);
        if (endDays.Contains(endDay))
        {
            GameTaskController.Instance.RestartGameTaskHolder(this);
            return;
        }
        PutAside();
        endDays.Add(endDay);
        if (endDays.Count > RememberedDays) endDays.RemoveAt(0);
        RestartGameTaskHolder();
    }

    /// <summary>Of days gone by only the last one is kept: the clock may just have jumped ahead.</summary>
    void PutAside()
    {
        if (endDays.Count == 0) return;
        foreach (var task in dailyTaskInstances) task.Detach();
        otherBoards.Add(new TaskBoard(endDays[^1], tokens, seen, [.. claimedChestRewards], dailyTaskInstances));
        var today = EndDay;
        var last = otherBoards.Select(board => board.EndDay).Where(day => day < today).DefaultIfEmpty().Max();
        otherBoards.RemoveAll(board => board.EndDay < last);
    }

    void BringBack(int endDay)
    {
        if (otherBoards.Find(board => board.EndDay == endDay) is not { } board) return;
        otherBoards.Remove(board);
        PutAside();
        endDays.Remove(endDay);
        endDays.Add(endDay);
        (tokens, seen, claimedChestRewards, dailyTaskInstances) = (board.Tokens, board.Seen, board.ClaimedChestRewards, board.Tasks);
        foreach (var task in dailyTaskInstances) task.Reinstance();
    }

    /// <summary>A fresh board: what wasn't collected is gone.</summary>
    public void RestartGameTaskHolder()
    {
        (tokens, seen) = (0, false);
        claimedChestRewards.Clear();
        foreach (var task in dailyTaskInstances) task.Detach();
        dailyTaskInstances = [.. GameTaskGroup.Tasks.Select(task => new DailyTaskInstance(task))];
        GameTaskController.Instance.RestartGameTaskHolder(this);
    }

    [ObserverMethod]
    void OnClaimTokens(KeyIntPair token)
    {
        if (token.GetID() == GameTaskGroup.TokenId) tokens += token.Value;
    }

    public bool IsChestClaimed(RewardsOnLevel chest) => claimedChestRewards.Contains(chest.GetID());
    public bool CanClaim(RewardsOnLevel chest) => tokens >= chest.NeededToLevel && !IsChestClaimed(chest);

    public List<Reward> ClaimChestRewards(RewardsOnLevel chest)
    {
        claimedChestRewards.Add(chest.GetID());
        List<Reward> given = [.. chest.Rewards.OfType<Reward>()];
        Reward.ClaimAllWithoutInfo(given);
        return given;
    }

    public void See() => seen = true;
}
