namespace NSGameEvent.View;

using NSCopperKettle.Model;
using NSGameEvent.Save;

/// <summary>A chain of the Long Road.</summary>
public sealed class GameEventTaskView : MissionRow
{
    WeekGameEventTasksInstance week = null!;
    ListString chain = null!;

    public void Setup(WeekGameEventTasksInstance week, ListString chain)
    {
        (this.week, this.chain) = (week, chain);
        Setup(week.Tasks, chain.List);
    }

    protected override void Claim(GameTaskEventInstance task)
    {
        task.ClaimReward();
        Setup(week, chain);
    }
}
