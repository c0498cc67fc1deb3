namespace NSGameEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSGameEvent.Model;
using NSGameEvent.Save;

public sealed class GameEventController : MonoController<GameEventController>
{
    public GameEventHolder GameEventHolder => Profile.Instance.ProfileData!.GameEventHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void OpenGameEventPanel() => NotifyAll("OnOpenGameEventPanel");
    public void AddEventPoints(int points) => NotifyAll("OnAddEventPoints");
    public void GameEventStart(GameEventInstance instance) => NotifyAll("OnGameEventStart", instance);
    public void GameEventFinish(GameEventInstance instance) { }
    public void ClaimReward(GameEventReward reward) { }
    public void BuyBattlepass() { }
    public void BuyEventCurrency() { }
    public void GameEventTaskCompleted(GameTaskEventInstance task) => NotifyAll("OnGameEventTaskCompleted", task);
    public void GameEventTaskClaimedReward(GameTaskEventInstance task) { }
    public void WeekUnlocked(WeekGameEventTasksInstance week) => NotifyAll("OnGameEventWeekUnlocked", week);
    public void NewWeekTasksSeen(WeekGameEventTasksInstance week) { }
}
