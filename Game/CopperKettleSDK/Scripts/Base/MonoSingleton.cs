namespace NSCopperKettle.Base;

/// <summary>A component of which the loaded scenes hold one; it is found, or made, on first use.</summary>
public abstract class MonoSingleton<T> : Component, IObserver where T : MonoSingleton<T>, new()
{
    static readonly System.Threading.Lock Padlock = new();
    static T? instance;
    /// <summary>A search through the scenes would hold up the frame that asks first.</summary>
    static readonly List<T> made = [];

    protected MonoSingleton()
    {
        lock (Padlock)
        {
            // Each would keep the whole scene it was in.
            made.RemoveAll(one => one is { Object: not null, IsAlive: false });
            if (instance is { IsAlive: false }) instance = null;
            made.Add((T)this);
        }
    }

    /// <summary>None where no loaded scene has it.</summary>
    public static T? Existing
    {
        get
        {
            lock (Padlock)
            {
                if (instance is { IsAlive: true }) return instance;
                var loaded = made.FindAll(one => one.IsAlive && one.Object.Scene is { IsLive: true });
                if (loaded.Count > 1) Log.Error("Multiple instances of T");
                return instance = loaded.FirstOrDefault();
            }
        }
    }

    public static T Instance
    {
        get
        {
            lock (Padlock)
            {
                if (Existing is { } found) return found;
                // While the program ends nothing is made any more; callers at that time cope with none.
                return Engine.IsQuitting || Engine.Current == null ? null! : instance = Make();
            }
        }
    }

    static T Make()
    {
        var name = $"(singleton) {typeof(T).FullName}";
        Log.Error(name);
        var root = (Scenes.Current ?? Scenes.Persistent).Add(new SceneObject(name));
        return root.Add<T>();
    }
}
