namespace NSCopperKettle.Base;

/// <summary>A component of which the loaded scenes hold one; it is found, or made, on first use.</summary>
public abstract class MonoSingleton<T> : Component, IObserver where T : MonoSingleton<T>, new()
{
    static readonly System.Threading.Lock Padlock = new();
    static T? instance;

    public static T Instance
    {
        get
        {
            lock (Padlock)
            {
                if (instance is { IsAlive: true }) return instance;
                instance = Scenes.Find<T>(includeInactive: true);
                if (instance != null)
                {
                    if (Scenes.All<T>(includeInactive: true).Skip(1).Any()) Log.Error("Multiple instances of T");
                    return instance;
                }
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
