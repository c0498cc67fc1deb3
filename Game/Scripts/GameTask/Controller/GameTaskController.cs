namespace NSGameTask;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSGameTask.Save;

/// <summary>The boards of the day and the week, and the chain of first steps.</summary>
public sealed class GameTaskController : MonoController<GameTaskController>
{
    public GameTaskHolder DailyTaskHolder => Profile.Instance.ProfileData!.DailyTaskHolder;
    public GameTaskHolder WeeklyTaskHolder => Profile.Instance.ProfileData!.WeeklyTaskHolder;
    public OnboardingTaskHolder OnboardingTaskHolder => Profile.Instance.ProfileData!.OnboardingTaskHolder;

    public void OpenGameTaskPanel() => NotifyAll("OnOpenGameTaskPanel");
    public void ShowChestReward() => NotifyAll("OnShowChestReward");

    public void ClaimDailyTasksInHolder(GameTaskHolder holder) { }
    public void ClaimChestRewardInHolder(GameTaskHolder holder) { }

    public void DailyTaskStepCompleted(DailyTaskInstance task) => NotifyAll("OnDailyTaskStepCompleted", task);
    public void DailyTaskCompleted(DailyTaskInstance task) => NotifyAll("OnDailyTaskCompleted", task);
    public void RestartGameTaskHolder(GameTaskHolder holder) => NotifyAll("OnRestartGameTaskHolder", holder);

    public void OnboardingTaskAdded(OnboardingTaskHolder holder) => NotifyAll("OnOnboardingTaskAdded", holder);
    public void OnboardingTaskCompleted() => NotifyAll("OnOnboardingTaskCompleted");
    public void OnboardingTaskClaimReward() { }
    public void OnboardingTaskCompletedAll() => NotifyAll("OnOnboardingTaskCompletedAll");
}
