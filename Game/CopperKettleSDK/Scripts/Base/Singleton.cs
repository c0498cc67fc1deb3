namespace NSCopperKettle.Base;

using System.Reflection;

/// <summary>The one object of a class that is no part of a scene. Only its own private constructor makes it.</summary>
public abstract class Singleton<T> where T : Singleton<T>
{
    static readonly Lazy<T> LazyInstance = new(Make);

    public static T Instance => LazyInstance.Value;

    static T Make()
    {
        if (typeof(T).GetConstructors().Length > 0) throw new InvalidOperationException("Singleton can not have public constructors.");
        var constructors = typeof(T).GetConstructors(BindingFlags.Instance | BindingFlags.NonPublic);
        if (constructors.Any(c => c.GetParameters().Length > 0))
            throw new InvalidOperationException("Singleton can not have constructors with parameters.");
        return (T)constructors[0].Invoke(BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}

/// <summary>One of its kind outside of scenes, with events that others attach to.</summary>
public abstract class Controller<T> : Singleton<T> where T : Controller<T>
{
    readonly Notifier notifier = new(typeof(T).Name);

    public void Attach(IObserver observer) => notifier.Attach(observer);
    public void Detach(IObserver observer) => notifier.Detach(observer);
    public void NotifyAll(string notification, params object?[] parameters) => notifier.NotifyAll(notification, parameters);
    public void NotifyOne(string notification, params object?[] parameters) => notifier.NotifyOne(notification, parameters);
    public void NotifyCount(string notification, int count, params object?[] parameters) =>
        notifier.NotifyCount(notification, count, parameters);
}
