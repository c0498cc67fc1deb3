namespace NSCopperKettle.Base;

/// <summary>Base of every feature controller: one of its kind, with events that others attach to.</summary>
public abstract class MonoController<T> : MonoSingleton<T> where T : MonoController<T>, new()
{
    readonly Notifier notifier = new(typeof(T).Name);

    public void Attach(IObserver observer) => notifier.Attach(observer);
    public void Detach(IObserver observer) => notifier.Detach(observer);
    public void NotifyAll(string notification, params object?[] parameters) => notifier.NotifyAll(notification, parameters);
    public void NotifyOne(string notification, params object?[] parameters) => notifier.NotifyOne(notification, parameters);
    public void NotifyCount(string notification, int count, params object?[] parameters) =>
        notifier.NotifyCount(notification, count, parameters);
}
