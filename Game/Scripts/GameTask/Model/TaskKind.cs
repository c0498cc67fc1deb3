namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>What a task asks for. Each kind hears the one controller that tells of it.</summary>
public abstract class TaskKind(string args) : Property(args), IObserver
{
    Action? stopHearing;

    protected void Hear<T>() where T : MonoController<T>, new()
    {
        MonoController<T>.Instance.Attach(this);
        stopHearing = () => MonoController<T>.Instance.Detach(this);
    }

    public virtual void Detach() => stopHearing?.Invoke();

    /// <summary>Opens the place where it can be done.</summary>
    public virtual void GoToPanel() => ShopCounter.Show();
}
