namespace NSGameTask.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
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
        reward.Setup($"x{task.Reward.GetRewardAmount()}", task.Reward.GetSpriteId());
        taskImage.LoadSprite(step.spriteId);
        captionText.SetLocalize(Steps.IsCompleted ? "StepDone" : "NextStep");
        checkMark.SetActive(Steps.IsCompleted);
        collectButton.SetActive(Steps.IsCompleted);
        goToButton.SetActive(!Steps.IsCompleted);
        ShowCrafts();
    }

    /// <summary>Crafting a certain thing reveals the blueprint that is wanted.</summary>
    void ShowCrafts()
    {
        var teacher = Steps.OnboardingTaskInstance is UnlockItem goal
            ? BlueprintRepository.Instance.GetAll().SelectMany(row => row.CraftingUpgrades.Select(milestone => (Row: row, Milestone: milestone)))
                .FirstOrDefault(found => found.Milestone.Property is DiscoverBlueprint revealed && revealed.BlueprintId == goal.BlueprintId)
            : default;
        currentTask.SetActive(teacher.Milestone != null && !Steps.IsCompleted);
        missingText.Object.SetActive(currentTask.ActiveSelf);
        if (teacher.Milestone == null) return;
        var needed = (int)teacher.Milestone.NeededToLevel;
        var crafted = Math.Clamp(CraftController.Instance.Craft.GetBlueprintHolder(teacher.Row.GetID())?.CraftCount ?? 0, 0, needed);
        currentTaskImage.LoadSprite(teacher.Row.GetID());
        currentTaskSlider.FillAmount = (float)crafted / needed;
        currentTaskText.Text = $"{crafted}/{needed}";
        if (crafted < needed) missingText.SetLocalize(() => LocalizationRepository.GetText("StepCraft", LocalizationRepository.GetText(teacher.Row.GetID()), $"{needed}"));
        else ShowStudy(((DiscoverBlueprint)teacher.Milestone.Property!).BlueprintId);
    }

    /// <summary>A blueprint that was found has to be studied, too.</summary>
    void ShowStudy(string blueprintId)
    {
        var scrolls = BlueprintRepository.Instance.GetByID(blueprintId)!.ResearchScrolls.Value;
        missingText.SetLocalize("StepStudy", $"{Math.Min(CurrenciesController.Instance.GetValue(ResearchScroll.Id), scrolls)}", $"{scrolls}");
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
