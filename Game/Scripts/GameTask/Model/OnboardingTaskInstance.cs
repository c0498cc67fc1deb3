namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;

/// <summary>A goal that is reached or not.</summary>
public abstract class OnboardingTaskInstance(string args) : TaskKind(args)
{
    /// <summary>One that is reached already when it comes up has nothing to wait for.</summary>
    protected void HearUntilCompleted<T>() where T : MonoController<T>, new()
    {
        if (!IsCompleted()) Hear<T>();
    }

    public abstract bool IsCompleted();

    /// <summary>What stands in the player's way, in her language; nothing when only gold can.</summary>
    public virtual string Missing => "";

    protected static string UntilLevel(int level) =>
        PlayerLevelController.Instance.CurrentLevel < level ? LocalizationRepository.GetText("ReachLevel", $"{level}") : "";

    protected void CompleteIf(bool isMine)
    {
        if (!isMine || !IsCompleted()) return;
        Detach();
        Completed();
    }

    public void Completed() => GameTaskController.Instance.OnboardingTaskCompleted();
}
