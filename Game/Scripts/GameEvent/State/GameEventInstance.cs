namespace NSGameEvent.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSGameEvent.Model;

public sealed class GameEventInstance : Model
{
    [Saved] string id = "";
    [Saved] int points;
    [Saved] bool isPremium;
    [Saved] List<WeekGameEventTasksInstance> weeklyTasks = [];
    [Saved] List<string> claimedRewards = [];

    GameEventInstance() { }

    public GameEventInstance(GameEvent row)
    {
        id = row.GetID();
        weeklyTasks = [.. row.weeklyTasks.Select(week => new WeekGameEventTasksInstance(week))];
    }

    public override string GetID() => id;
    public GameEvent GameEvent => GameEventRepository.Instance.GetByID(id)!;
    public int Points => points;
    public bool IsPremium => isPremium;
    public bool IsMaxPoints => points >= GameEvent.rewards[^1].needed;
    /// <summary>Until the event ends.</summary>
    public Timer? Timer { get; private set; }
    public List<WeekGameEventTasksInstance> WeeklyTasks => [.. weeklyTasks];

    public void AddPoints(int points) => this.points += points;
    public void BuyPremium() => isPremium = true;
    public void ClaimReward(GameEventReward reward) => claimedRewards.AddUnique(reward.GetID());
    public bool IsRewardClaimed(string rewardId) => claimedRewards.Contains(rewardId);

    /// <summary>One that ended while the game was closed ends now.</summary>
    public void Reinstance()
    {
        foreach (var week in weeklyTasks)
            if (GameEvent.WeeklyTasks.Find(row => row.GetID() == week.GetID()) is { } row) week.Reinstance(row);
        if (GameEvent.AvailableUntilDate > TimeSpan.Zero)
        {
            Timer = Timer.For(GameEvent.AvailableUntilDate);
            Timer.Task!.Then(TimerCompleted);
            GameEventController.Instance.GameEventStart(this);
        }
        else TimerCompleted();
    }

    /// <summary>What was reached and not taken comes by itself.</summary>
    void TimerCompleted()
    {
        foreach (var week in weeklyTasks) week.GameEventFinish();
        UIController.Instance.GiveFor(LocalizationRepository.GetText(GameEvent.GetID()), () => GameEventController.Instance.ClaimRewards(GameEvent.Rewards));
        GameEventController.Instance.GameEventFinish(this);
    }
}
