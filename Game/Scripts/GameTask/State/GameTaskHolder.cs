namespace NSGameTask.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameTask.Model;

/// <summary>A board of tasks with its tokens, until its time is over.</summary>
public sealed class GameTaskHolder : IObserver
{
    [Saved] Timer? timer;
    [Saved] int tokens;
    [Saved] bool seen;
    [Saved] List<string> claimedChestRewards = [];
    [Saved] List<DailyTaskInstance> dailyTaskInstances = [];
    GameTaskGroup? group;

    public int Tokens => tokens;
    public bool Seen => seen;
    public Timer? Timer => timer;
    public GameTaskGroup GameTaskGroup => group!;
    public List<DailyTaskInstance> DailyTaskInstances => dailyTaskInstances;

    public void Reinstance(GameTaskGroup taskGroup, Func<TimeSpan> duration) => group = taskGroup;
    public bool IsChestClaimed(RewardsOnLevel chest) => claimedChestRewards.Contains(chest.GetID());
    public void ClaimChestRewards(RewardsOnLevel chest) { }
    public void See() => seen = true;
}
