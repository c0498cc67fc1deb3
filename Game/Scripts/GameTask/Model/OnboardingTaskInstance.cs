namespace NSGameTask.Model;

using NSCopperKettle.Model;

/// <summary>A goal that is reached or not.</summary>
public abstract class OnboardingTaskInstance(string args) : Property(args)
{
    public abstract bool IsCompleted();
    /// <summary>Opens the place where the goal can be reached.</summary>
    public virtual void GoToPanel() { }
    public void Completed() { }
}
