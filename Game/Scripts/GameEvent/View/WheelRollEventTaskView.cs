namespace NSGameEvent.View;

using NSCopperKettle.Model;
using NSGameEvent.Save;
using NSWheelRollEvent;
using NSWheelRollEvent.Save;

/// <summary>A chain of the Captain's Wheel.</summary>
public sealed class WheelRollEventTaskView : MissionRow
{
    WheelRollEventInstance week = null!;
    ListString chain = null!;

    public void Setup(WheelRollEventInstance week, ListString chain)
    {
        (this.week, this.chain) = (week, chain);
        Setup(week.GameTasks, chain.List);
    }

    protected override void Claim(GameTaskEventInstance task)
    {
        task.ClaimRewardOnly();
        WheelRollEventController.Instance.GameEventTaskClaimedReward(task);
        Setup(week, chain);
    }
}
