namespace NSGameTask.Save;

using NSGameTask.Model;

/// <summary>Where the player stands in the chain of first steps; without an id the chain is done.</summary>
public sealed class OnboardingTaskHolder
{
    [Saved] string? onboardingTaskId;

    public OnboardingTask? OnboardingTask =>
        string.IsNullOrEmpty(onboardingTaskId) ? null : OnboardingTaskRepository.Instance.GetByID(onboardingTaskId);
    public GameTask? GameTask => OnboardingTask?.GameTask;
    public OnboardingTaskInstance? OnboardingTaskInstance => null;
    public bool IsCompleted => false;
    public bool IsCompletedAll => string.IsNullOrEmpty(onboardingTaskId);

    public void Initialize() => onboardingTaskId = OnboardingTaskRepository.Instance.GetFirst()?.GetID();
    public void SetNextOnboardingTask() { }
}
