namespace NSGameTask;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSGameTask.Save;
using NSReward.Model;

/// <summary>The boards of the day and the week, and the chain of first steps.</summary>
public sealed class GameTaskController : MonoController<GameTaskController>
{
    public GameTaskHolder DailyTaskHolder => Profile.Instance.ProfileData!.DailyTaskHolder;
    public GameTaskHolder WeeklyTaskHolder => Profile.Instance.ProfileData!.WeeklyTaskHolder;
    public OnboardingTaskHolder OnboardingTaskHolder => Profile.Instance.ProfileData!.OnboardingTaskHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod] void OnNewGameStart() => OnboardingTaskHolder.Initialize();
    [ObserverMethod] void OnInitializeControllers() => ReinstanceGameTasks();

    public void ReinstanceGameTasks()
    {
        var time = TimerController.Instance;
        DailyTaskHolder.Reinstance(GameTaskGroupRepository.Instance.GetByID("Daily Tasks")!, time.GetTimeToTomorrow);
        WeeklyTaskHolder.Reinstance(GameTaskGroupRepository.Instance.GetByID("Weekly Tasks")!, () => time.GetTimeToNextDay(DayOfWeek.Tuesday));
    }

    public void OpenGameTaskPanel()
    {
        DailyTaskHolder.See();
        WeeklyTaskHolder.See();
        NotifyAll("OnOpenGameTaskPanel");
    }

    public void ShowChestReward() => NotifyAll("OnShowChestReward");

    /// <summary>One tap collects everything that is finished on this board.</summary>
    public void ClaimDailyTasksInHolder(GameTaskHolder holder)
    {
        List<Reward> collected = [];
        foreach (var task in holder.DailyTaskInstances.Where(task => task.CanClaim))
        {
            collected.AddRange(task.ClaimRewards());
            NotifyAll("OnClaimDailyTask", task);
        }
        if (collected.Count > 0) UIController.Instance.RewardsReceived(collected);
    }

    public void ClaimChestRewardInHolder(GameTaskHolder holder)
    {
        List<Reward> collected = [];
        foreach (var chest in holder.GameTaskGroup.ChestRewards.Where(holder.CanClaim))
        {
            collected.AddRange(holder.ClaimChestRewards(chest));
            NotifyAll("OnClaimChestRewardDaily", holder, chest);
        }
        if (collected.Count > 0) UIController.Instance.RewardsReceived(collected);
    }

    public void DailyTaskStepCompleted(DailyTaskInstance task) => NotifyAll("OnDailyTaskStepCompleted", task);
    public void DailyTaskCompleted(DailyTaskInstance task) => NotifyAll("OnDailyTaskCompleted", task);
    public void RestartGameTaskHolder(GameTaskHolder holder) => NotifyAll("OnRestartGameTaskHolder", holder);

    public void OnboardingTaskAdded(OnboardingTaskHolder holder) => NotifyAll("OnOnboardingTaskAdded", holder);
    public void OnboardingTaskCompleted() => NotifyAll("OnOnboardingTaskCompleted");

    public void OnboardingTaskClaimReward()
    {
        if (!OnboardingTaskHolder.IsCompleted) return;
        var occasion = OnboardingTaskHolder.IsLast ? LocalizationRepository.GetText("AllStepsDone") : "";
        UIController.Instance.GiveFor(occasion, OnboardingTaskHolder.GameTask!.Reward.Claim);
        OnboardingTaskHolder.SetNextOnboardingTask();
        NotifyAll("OnOnboardingTaskClaimReward");
    }

    public void OnboardingTaskCompletedAll() => NotifyAll("OnOnboardingTaskCompletedAll");
}
