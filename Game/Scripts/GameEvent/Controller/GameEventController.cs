namespace NSGameEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSGameEvent.Model;
using NSGameEvent.Save;
using NSReward.Model;
using NSTutorial;

/// <summary>The Long Road: missions bring miles, and treats wait along the way.</summary>
public sealed class GameEventController : MonoController<GameEventController>
{
    public GameEventHolder GameEventHolder => Profile.Instance.ProfileData!.GameEventHolder;
    GameEventInstance? Running => GameEventHolder.GameEventInstance;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod] void OnInitializeControllers() => TutorialController.Instance.OnceFinished(GameEventHolder.Reinstance);

    public void OpenGameEventPanel() => NotifyAll("OnOpenGameEventPanel");

    public void AddEventPoints(int points)
    {
        Running?.AddPoints(points);
        NotifyAll("OnAddEventPoints");
    }

    public void GameEventStart(GameEventInstance instance) => NotifyAll("OnGameEventStart", instance);

    /// <summary>The next one may start at once.</summary>
    public void GameEventFinish(GameEventInstance instance)
    {
        NotifyAll("OnGameEventFinish", instance);
        GameEventHolder.GameEventFinish();
    }

    public void ClaimReward(GameEventReward reward) => ClaimRewards(reward);

    /// <summary>Those that are reached and not taken yet; golden ones only with the ticket.</summary>
    public void ClaimRewards(params IEnumerable<GameEventReward> rewards)
    {
        if (Running is not { } road) return;
        var ready = rewards.Where(reward => road.Points >= reward.needed && !road.IsRewardClaimed(reward.GetID()) && (!reward.premium || road.IsPremium)).ToList();
        foreach (var reward in ready) road.ClaimReward(reward);
        Reward.ClaimAll(ready.Select(reward => reward.Reward));
        foreach (var reward in ready) NotifyAll("OnGameEventClaimReward", reward);
    }

    public void BuyBattlepass()
    {
        if (Running is not { } road || !CurrenciesController.Instance.Take(road.GameEvent.PremiumPrice, this)) return;
        road.BuyPremium();
        NotifyAll("OnGameEventBuyPremium");
    }

    public void BuyEventCurrency()
    {
        if (Running is not { } road || !CurrenciesController.Instance.Take(road.GameEvent.EventCurrencyPrice, road)) return;
        var row = road.GameEvent;
        AddEventPoints(row.eventCurrencyAmount);
        UIController.Instance.ItemReceived(LocalizationRepository.GetText(row.eventCurrencySpriteId), row.eventCurrencySpriteId, row.eventCurrencyAmount);
        NotifyAll("OnBuyEventCurrency", road);
    }

    // ---- missions

    public void GameEventTaskCompleted(GameTaskEventInstance task) => NotifyAll("OnGameEventTaskCompleted", task);

    /// <summary>After the mission's reward was given.</summary>
    public void GameEventTaskClaimedReward(GameTaskEventInstance task)
    {
        Running?.WeeklyTasks.Find(week => week.Tasks.Contains(task))?.GameEventTaskCompleted(task);
        NotifyAll("OnGameEventTaskClaimedReward", task);
    }

    public void WeekUnlocked(WeekGameEventTasksInstance week) => NotifyAll("OnGameEventWeekUnlocked", week);
    public void NewWeekTasksSeen(WeekGameEventTasksInstance week) => NotifyAll("OnNewWeekTasksSeen", week);
}
