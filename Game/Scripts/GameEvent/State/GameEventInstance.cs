namespace NSGameEvent.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameEvent.Model;

public sealed class GameEventInstance : Model
{
    [Saved] string id = "";
    [Saved] int points;
    [Saved] bool isPremium;
    [Saved] List<WeekGameEventTasksInstance> weeklyTasks = [];
    [Saved] List<string> claimedRewards = [];
    GameEvent? row;

    GameEventInstance() { }
    public GameEventInstance(GameEvent row) => (this.row, id) = (row, row.GetID());

    public override string GetID() => id;
    public GameEvent GameEvent => row ??= GameEventRepository.Instance.GetByID(id)!;
    public int Points => points;
    public bool IsPremium => isPremium;
    public bool IsMaxPoints => false;
    /// <summary>Until the event ends.</summary>
    public Timer? Timer { get; private set; }
    public List<WeekGameEventTasksInstance> WeeklyTasks => weeklyTasks;

    public void Reinstance() { }
    public void AddPoints(int points) => this.points += points;
    public void BuyPremium() => isPremium = true;
    public void ClaimReward(GameEventReward reward) => claimedRewards.AddUnique(reward.GetID());
    public bool IsRewardClaimed(string rewardId) => claimedRewards.Contains(rewardId);
}
