namespace NSGameTask.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSCraft;
using NSCraft.Save;
using NSGameTask.Model;
using NSGameTask.Save;

/// <summary>The next of the first steps.</summary>
public sealed class OnboardingTaskView : UIView
{
    [Authored] Label captionText, titleText, progressText, currentTaskText, missingText;
    [Authored] ImageText reward;
    [Authored] SceneObject collectButton, goToButton, checkMark, currentTask;
    [Authored] Image totalTasksSlider, currentTaskSlider, currentTaskImage, taskImage;

    static GameTaskController Tasks => GameTaskController.Instance;
    static OnboardingTaskHolder Steps => Tasks.OnboardingTaskHolder;

    protected override void WhenCreated()
    {
        Tasks.Attach(this);
        CraftController.Instance.Attach(this);
    }

    public void Open()
    {
        Show();
        Refresh();
    }

    void Refresh()
    {
        if (!Object.ActiveSelf || Steps.IsCompletedAll) return;
        if (Steps.OnboardingTask is not { } step || Steps.GameTask is not { } task)
        {
            // It left the table.
            Steps.SetNextOnboardingTask();
            return;
        }
        var chain = OnboardingTaskRepository.Instance.GetAll();
        var done = Array.IndexOf(chain, step);
        titleText.SetLocalize(task.GetID());
        progressText.SetLocalize("OnboardTaskProgress", $"{done}", $"{chain.Length}");
        totalTasksSlider.FillAmount = (float)done / chain.Length;
        reward.Setup($"x{task.Reward.GetRewardAmount()}", task.Reward.CardSpriteId);
        taskImage.LoadSprite(step.spriteId);
        captionText.SetLocalize(Steps.IsCompleted ? "StepDone" : "NextStep");
        checkMark.SetActive(Steps.IsCompleted);
        collectButton.SetActive(Steps.IsCompleted);
        goToButton.SetActive(!Steps.IsCompleted);
        missingText.Object.SetActive(!Steps.IsCompleted);
        missingText.SetLocalize(() => Steps.OnboardingTaskInstance?.Missing ?? "");
        ShowCrafts();
    }

    /// <summary>Crafting a certain thing reveals the blueprint that is wanted.</summary>
    void ShowCrafts()
    {
        var wanted = (Steps.OnboardingTaskInstance as UnlockItem)?.Blueprint;
        var teacher = wanted == null ? null : BlueprintRepository.Instance.GetBlueprintUnlockerFor(wanted);
        currentTask.SetActive(teacher != null && !Steps.IsCompleted);
        if (teacher == null) return;
        var needed = (int)BlueprintRepository.MilestoneFor(wanted!, teacher)!.NeededToLevel;
        var crafted = Math.Clamp(CraftController.Instance.Craft.GetBlueprintHolder(teacher.GetID())?.CraftCount ?? 0, 0, needed);
        currentTaskImage.LoadSprite(teacher.GetID());
        currentTaskSlider.FillAmount = (float)crafted / needed;
        currentTaskText.Text = $"{crafted}/{needed}";
    }

    [ObserverMethod] void OnOnboardingTaskAdded(OnboardingTaskHolder holder) => Refresh();
    [ObserverMethod] void OnOnboardingTaskCompleted() => Refresh();
    [ObserverMethod] void OnOnboardingTaskCompletedAll() => Hide();
    [ObserverMethod] void OnCraftedBlueprintPickup(CraftedBlueprint crafted) => Refresh();

    void OnTapCollect()
    {
        SoundController.Instance.PlaySound("TaskDone");
        Tasks.OnboardingTaskClaimReward();
    }

    void OnTapGoTo() => Steps.OnboardingTaskInstance?.GoToPanel();
}
