namespace NSCopperKettle.Base;

using System.Reflection;

/// <summary>Marks everything that can be attached to a controller.</summary>
public interface IObserver;

/// <summary>Marks a non-public method that hears the event of the same name.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ObserverMethod : Attribute;

/// <summary>What a handler may return to a counted delivery.</summary>
public enum ConsumeFlag { CONSUME = 0, CONTINUE = 1 }

/// <summary>
/// The named-event bus. Delivery follows the order of attachment over a snapshot; places freed by a detach are filled again,
/// the last freed first. An error in a handler ends the delivery and reaches the raiser.
/// </summary>
/// <param name="owner">Named when a handler fails.</param>
public sealed class Notifier(string owner = "") : IDisposable
{
    sealed record ObserverWrapper(IObserver Observer, Dictionary<string, MethodInfo> Methods);

    static readonly Dictionary<Type, Dictionary<string, MethodInfo>> tables = [];

    /// <summary>
    /// Grows with everything that is told, by whomever. Who shows a condition asks it again when this has changed, instead of
    /// knowing all events that may change it.
    /// </summary>
    public static int Told { get; private set; }

    readonly List<ObserverWrapper?> places = [];
    readonly Stack<int> freed = new();
    readonly Dictionary<object, int> known = [];

    /// <summary>Models are known by their id, everything else by itself.</summary>
    static object IdentityOf(IObserver observer) => observer is Model model ? model.GetID() ?? "" : observer;

    public void Attach(IObserver observer)
    {
        var identity = IdentityOf(observer);
        if (known.ContainsKey(identity)) return;
        if (freed.Count == 0 && places.Count == places.Capacity) DetachDead();
        var wrapper = new ObserverWrapper(observer, HandlersOf(observer.GetType()));
        if (freed.TryPop(out var place)) places[place] = wrapper;
        else
        {
            place = places.Count;
            places.Add(wrapper);
        }
        known[identity] = place;
    }

    /// <summary>Before the list grows. Some controllers hardly ever tell anything, and whoever has left the shop would wait there for good.</summary>
    void DetachDead()
    {
        foreach (var wrapper in places.ToArray())
            if (wrapper is { Observer: Component { IsAlive: false } }) Detach(wrapper.Observer);
    }

    public void Detach(IObserver observer)
    {
        if (!known.Remove(IdentityOf(observer), out var place)) return;
        places[place] = null;
        freed.Push(place);
    }

    public void NotifyAll(string notification, object?[] parameters) => Deliver(notification, null, parameters);
    /// <summary>Ends with the first handler that consumes the event.</summary>
    public void NotifyOne(string notification, object?[] parameters) => Deliver(notification, 1, parameters);
    public void NotifyCount(string notification, int count, object?[] parameters) => Deliver(notification, count, parameters);

    void Deliver(string notification, int? count, object?[] parameters)
    {
        Told++;
        foreach (var wrapper in places.ToArray())
        {
            if (wrapper == null) continue;
            if (wrapper.Observer is Component { IsAlive: false })
            {
                Detach(wrapper.Observer);
                continue;
            }
            if (!wrapper.Methods.TryGetValue(notification, out var handler)) continue;
            object? answer;
            try
            {
                answer = handler.Invoke(wrapper.Observer, BindingFlags.DoNotWrapExceptions, null, parameters, null);
            }
            catch (Exception error)
            {
                error.Data[Log.During] ??= $"{notification} of {owner}, heard by {wrapper.Observer.GetType().Name}";
                throw;
            }
            if (count == null) continue;
            if (answer is ConsumeFlag.CONSUME) count--;
            if (count <= 0) return;
        }
    }

    public void Dispose()
    {
        places.Clear();
        freed.Clear();
        known.Clear();
    }

    /// <summary>Own handlers of any non-public kind, and the protected and internal ones of base classes.</summary>
    static Dictionary<string, MethodInfo> HandlersOf(Type type)
    {
        if (tables.TryGetValue(type, out var table)) return table;
        table = [];
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic))
            if (method.IsDefined(typeof(ObserverMethod), false)) table.Add(method.Name, method);
        return tables[type] = table;
    }
}
