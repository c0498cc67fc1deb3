namespace Hollix;

/// <summary>A named tree of objects that comes and goes as a whole.</summary>
public sealed class Scene(string name)
{
    readonly List<SceneObject> roots = [];

    public string Name { get; } = name;
    public IReadOnlyList<SceneObject> Roots => roots;
    public bool IsLive { get; internal set; }

    /// <summary>Puts a tree into the scene. In a live scene its hooks run at once.</summary>
    public SceneObject Add(SceneObject root)
    {
        if (root.Parent != null) root.SetParent(null);
        root.RootOf?.Remove(root);
        roots.Add(root);
        root.RootOf = this;
        root.FollowParent();
        return root;
    }

    internal void Remove(SceneObject root)
    {
        roots.Remove(root);
        root.RootOf = null;
    }
}

/// <summary>
/// The scenes in play: one that stays for the life of the program, and one that is replaced as a whole.
/// A scene's tree is built completely before any hook runs; then created and enabled hooks, the loaded notification,
/// and before the next frame every start hook.
/// </summary>
public static class Scenes
{
    static string? wanted;
    static Func<string, Scene> build = _ => throw new InvalidOperationException("No scenes are known.");

    internal static FrameList FrameList { get; private set; } = new();
    public static Scene Persistent { get; private set; } = new("Persistent");
    public static Scene? Current { get; private set; }

    public static event Action<Scene>? Loaded;
    public static event Action<Scene>? Unloaded;

    /// <summary>Says how a scene of a given name is built.</summary>
    public static void BuildWith(Func<string, Scene> builder) => build = builder;

    /// <summary>Replaces the current scene at the end of this frame.</summary>
    public static void Load(string name) => wanted = name;

    internal static void SwitchIfWanted()
    {
        while (wanted is { } name)
        {
            wanted = null;
            Unload();
            Scene next;
            try
            {
                next = build(name);
            }
            catch (Exception error)
            {
                Log.Exception($"[Scenes] The scene '{name}' can't be built", error);
                return;
            }
            Current = next;
            next.IsLive = true;
            SceneObject.Activate(next.Roots);
            foreach (var listener in Loaded?.GetInvocationList() ?? [])
                Guard.Run("Scenes", "scene loaded", () => ((Action<Scene>)listener)(next));
            Engine.Invalidate();
            // Now nobody sees it: the old scene and all that was loaded would hold up one of the first frames instead.
            // Two collections bring what was loaded into the oldest generation; after one it would be moved again in the middle of play.
            if (!Renderer.IsLive) continue;
            GC.Collect(1);
            GC.Collect();
        }
    }

    static void Unload()
    {
        if (Current is not { } old) return;
        foreach (var root in old.Roots.ToArray()) root.Destroy();
        // Whoever asked for something that was gone already has made it anew. It would be found in place of the next scene's own.
        foreach (var late in old.Roots.ToArray()) late.Destroy();
        old.IsLive = false;
        Current = null;
        foreach (var listener in Unloaded?.GetInvocationList() ?? [])
            Guard.Run("Scenes", "scene unloaded", () => ((Action<Scene>)listener)(old));
    }

    public static IEnumerable<SceneObject> Roots =>
        Current == null ? Persistent.Roots.ToArray() : [.. Persistent.Roots, .. Current.Roots];

    /// <summary>Components of a class in the loaded scenes, depth first.</summary>
    public static IEnumerable<T> All<T>(bool includeInactive = false) where T : class =>
        Roots.SelectMany(root => root.All<T>(includeInactive));

    public static T? Find<T>(bool includeInactive = false) where T : class
    {
        foreach (var root in Roots)
            if (root.First<T>(includeInactive) is { } found) return found;
        return null;
    }

    public static SceneObject? FindObject(string name)
    {
        foreach (var root in Roots)
        {
            if (root.Name == name) return root;
            if (root.Find(name) is { } found) return found;
        }
        return null;
    }

    internal static void Reset()
    {
        Unload();
        foreach (var root in Persistent.Roots.ToArray()) root.Destroy();
        wanted = null;
        Loaded = Unloaded = null;
        FrameList = new FrameList();
        Persistent = new Scene("Persistent") { IsLive = true };
    }
}
