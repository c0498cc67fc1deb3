namespace NSGameTask.Save;

using NSCopperKettle.Model;
using NSGameTask.Model;

/// <summary>Where the player stands in the chain of first steps; without an id the chain is done.</summary>
public sealed class OnboardingTaskHolder
{
    [Saved] string? onboardingTaskId;
    [NotSaved] OnboardingTaskInstance? instance;

    public OnboardingTask? OnboardingTask =>
        string.IsNullOrEmpty(onboardingTaskId) ? null : OnboardingTaskRepository.Instance.GetByID(onboardingTaskId);
    public GameTask? GameTask => OnboardingTask?.GameTask;
    public OnboardingTaskInstance? OnboardingTaskInstance => instance ??= CreateOnboardingTaskInstance();
    public bool IsCompleted => OnboardingTask != null && OnboardingTaskInstance?.IsCompleted() == true;
    public bool IsLast => OnboardingTask is { } step && step == OnboardingTaskRepository.Instance.GetAll()[^1];
    public bool IsCompletedAll => string.IsNullOrEmpty(onboardingTaskId);

    public void Initialize() => onboardingTaskId = OnboardingTaskRepository.Instance.GetFirst()?.GetID();

    public OnboardingTaskInstance? CreateOnboardingTaskInstance() =>
        GameTask is { } task ? Property.CreateInstance<OnboardingTaskInstance>(new KeyStringPair(task.GameTaskType, task.Parameters)) : null;

    /// <summary>A step that is no longer in the table leads back to the first one.</summary>
    public void SetNextOnboardingTask()
    {
        instance?.Detach();
        var chain = OnboardingTaskRepository.Instance.GetAll();
        var next = Array.FindIndex(chain, step => step.GetID() == onboardingTaskId) + 1;
        onboardingTaskId = next < chain.Length ? chain[next].GetID() : null;
        instance = CreateOnboardingTaskInstance();
        if (IsCompletedAll) GameTaskController.Instance.OnboardingTaskCompletedAll();
        else GameTaskController.Instance.OnboardingTaskAdded(this);
    }
}
