namespace Hollix;

using System.Runtime.CompilerServices;

/// <summary>
/// A named thing in a scene: a place in the tree, a transform, and the components that give it a look and behaviour.
/// Objects that hang on no live scene (templates, copies being built) run no hooks.
/// </summary>
public sealed class SceneObject
{
    static int lastId;

    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];
    bool activeSelf = true;

    public SceneObject(string name, SceneObject? parent = null, bool rect = false)
    {
        Name = name;
        Transform = rect ? new RectTransform() : new Transform();
        Transform.Object = this;
        if (parent != null) SetParent(parent, keepWorld: false);
    }

    /// <summary>Unique in this process.</summary>
    public int Id { get; } = Interlocked.Increment(ref lastId);
    public string Name { get; set; }
    public Transform Transform { get; }
    /// <summary>The transform of an interface element; asking a map object for it is a mistake.</summary>
    public RectTransform Rect => (RectTransform)Transform;
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;
    /// <summary>The scene whose tree this object is the root of.</summary>
    internal Scene? RootOf { get; set; }
    public Scene? Scene => Root.RootOf;
    public SceneObject Root => Parent?.Root ?? this;
    /// <summary>False from the moment of destruction on.</summary>
    public bool IsAlive { get; private set; } = true;
    /// <summary>The object's own flag.</summary>
    public bool ActiveSelf => activeSelf;
    /// <summary>Active itself, below active parents only, in a live scene.</summary>
    public bool Active { get; private set; }

    public void SetActive(bool active)
    {
        if (activeSelf == active || !IsAlive) return;
        activeSelf = active;
        Parent?.Transform.ChildrenChanged();
        Engine.Touch();
        if (active && (Parent?.Active ?? RootOf is { IsLive: true })) Activate([this]);
        else if (!active && Active) Deactivate();
    }

    public void SetParent(SceneObject? parent, bool keepWorld = true)
    {
        if (parent == Parent) return;
        if (parent?.IsPartOf(this) == true) throw new InvalidOperationException($"'{Name}' can't hang below itself.");
        var world = keepWorld ? Transform.LocalToWorld : default;
        Unlink();
        Parent = parent;
        if (parent != null)
        {
            parent.children.Add(this);
            parent.Transform.ChildrenChanged();
        }
        Transform.ParentChanged();
        if (keepWorld) Transform.SetWorld(world);
        FollowParent();
        Engine.Touch();
    }

    /// <summary>Runs or stops the hooks after the object came into another tree.</summary>
    internal void FollowParent()
    {
        var shouldBeActive = activeSelf && (Parent?.Active ?? RootOf is { IsLive: true });
        if (shouldBeActive && !Active) Activate([this]);
        else if (!shouldBeActive && Active) Deactivate();
    }

    void Unlink()
    {
        if (Parent != null)
        {
            Parent.children.Remove(this);
            Parent.Transform.ChildrenChanged();
            Parent = null;
        }
        RootOf?.Remove(this);
    }

    /// <summary>Place among the siblings; later ones are drawn in front.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Parent.Transform.ChildrenChanged();
            Engine.Touch();
        }
    }

    public void MoveToFirst() => SiblingIndex = 0;
    public void MoveToLast() => SiblingIndex = int.MaxValue;

    // ---- components

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type, nonPublic: true)!);

    public Component Add(Component component)
    {
        component.Object = this;
        components.Add(component);
        drawParts = null;
        if (!Active) return component;
        Engine.Touch();
        component.Awaken();
        return component;
    }

    internal void Remove(Component component)
    {
        components.Remove(component);
        drawParts = null;
    }

    DrawParts? drawParts;
    /// <summary>The components that drawing asks for, sorted once.</summary>
    internal DrawParts DrawParts => drawParts ??= new DrawParts(components);

    public T? Get<T>() where T : class
    {
        // Casts take most of the time of a search through the whole scene. For a sealed class comparing types is enough, and most are sealed.
        if (typeof(T).IsSealed)
        {
            foreach (var component in components)
                if (component.GetType() == typeof(T) && component.IsAlive) return Unsafe.As<T>(component);
            return null;
        }
        foreach (var component in components)
            if (component is T found && component.IsAlive) return found;
        return null;
    }

    public T Require<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}.");

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Components on this object and below it, depth first. What is destroyed while one goes through them is left out.</summary>
    public IEnumerable<T> All<T>(bool includeInactive = true) where T : class
    {
        var found = new List<Component>();
        Collect<T>(found, includeInactive);
        foreach (var component in found)
            if (component.IsAlive) yield return (component as T)!;
    }

    void Collect<T>(List<Component> into, bool includeInactive)
    {
        if (!includeInactive && !Active) return;
        foreach (var component in components)
            if (component is T) into.Add(component);
        foreach (var child in children) child.Collect<T>(into, includeInactive);
    }

    public T? First<T>(bool includeInactive = true) where T : class
    {
        if (!includeInactive && !Active) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
            if (child.First<T>(includeInactive) is { } found) return found;
        return null;
    }

    /// <summary>It is the whole itself, or hangs somewhere below it.</summary>
    public bool IsPartOf(SceneObject whole)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == whole) return true;
        return false;
    }

    public T? InParents<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.Get<T>() is { } found) return found;
        return null;
    }

    // ---- look-up by name

    public SceneObject? Child(string name) => children.Find(c => c.Name == name);

    /// <summary>The first object of that name below this one, inactive ones included; "a/b" looks for b below a.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        if (slash >= 0) return Find(path[..slash])?.Find(path[(slash + 1)..]);
        foreach (var child in children)
            if (child.Name == path) return child;
        foreach (var child in children)
            if (child.Find(path) is { } found) return found;
        return null;
    }

    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    // ---- life

    /// <summary>The whole tree is active before the first hook runs: a window may fill its cards while it appears.</summary>
    internal static void Activate(IReadOnlyList<SceneObject> trees)
    {
        var woken = new List<Component>();
        foreach (var tree in trees) tree.MarkActive(woken);
        foreach (var component in woken)
            if (component.Object.Active) component.Awaken();
    }

    void MarkActive(List<Component> woken)
    {
        if (!activeSelf) return;
        Active = true;
        woken.AddRange(components);
        foreach (var child in children) child.MarkActive(woken);
    }

    void Deactivate()
    {
        Active = false;
        foreach (var component in components.ToArray())
        {
            component.StopRoutines();
            component.FallAsleep();
        }
        foreach (var child in children.ToArray())
            if (child.Active) child.Deactivate();
    }

    /// <summary>Gone at once, with everything below: hooks run, references answer IsAlive false.</summary>
    public void Destroy()
    {
        if (!IsAlive) return;
        if (Active) Deactivate();
        MarkDestroyed();
        Unlink();
        Engine.Touch();
    }

    void MarkDestroyed()
    {
        IsAlive = false;
        activeSelf = false;
        foreach (var component in components.ToArray()) component.EndOfLife();
        foreach (var child in children.ToArray()) child.MarkDestroyed();
    }

    /// <summary>
    /// A copy with everything below it. References inside the copied tree lead into the copy, all others stay.
    /// A copy of an inactive object is inactive.
    /// </summary>
    public SceneObject Copy(SceneObject? parent) => ObjectCopier.Copy(this, parent);

    internal void CopyFlagFrom(SceneObject source) => activeSelf = source.activeSelf;

    public override string ToString() => Path;
}
