namespace NSGameEvent.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameTask;
using NSGameTask.Model;

/// <summary>A mission of an event, and how far it has come.</summary>
public sealed class GameTaskEventInstance : Model
{
    [Saved] string id = "";
    [Saved] int step;
    GameTask? row;

    GameTaskEventInstance() { }
    public GameTaskEventInstance(GameTask row) => (this.row, id) = (row, row.GetID());

    public override string GetID() => id;
    public GameTask GameTask => row ??= GameTaskRepository.Instance.GetByID(id)!;
    /// <summary>What counts; none before the mission was resumed.</summary>
    public GameTaskInstance? GameTaskInstance { get; private set; }
    public int Step => step;
    public bool IsCompleted => GameTaskInstance is { } counting && step >= counting.StepsNeeded;

    public void Reinstance()
    {
        GameTaskInstance = Property.CreateInstance<GameTaskInstance>(new KeyStringPair(GameTask.GameTaskType, GameTask.Parameters));
        GameTaskInstance?.Setup(StepCompleted);
    }

    void StepCompleted(int steps)
    {
        step += steps;
        if (IsCompleted) GameEventController.Instance.GameEventTaskCompleted(this);
    }

    public void ClaimReward()
    {
        if (!IsCompleted) return;
        ClaimRewardOnly();
        GameEventController.Instance.GameEventTaskClaimedReward(this);
    }

    /// <summary>Tells nobody.</summary>
    public void ClaimRewardOnly()
    {
        if (!IsCompleted) return;
        GameTaskInstance!.Detach();
        GameTaskInstance = null;
        GameTask.Reward.Claim();
    }
}
