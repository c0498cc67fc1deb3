namespace Hollix;

using System.Reflection;

/// <summary>
/// The awake components and what the frame loop owes them. Only classes that override a frame hook are called each frame.
/// </summary>
internal sealed class FrameList
{
    sealed record Duties(bool Frame, bool AfterFrame, int Order);

    static readonly Dictionary<Type, Duties> known = [];

    readonly List<Component> starts = [];
    readonly HashSet<Component> frames = [];
    readonly HashSet<Component> afterFrames = [];
    readonly HashSet<Component> awake = [];
    Component[] frameOrder = [], afterOrder = [];
    bool changed;

    static Duties DutiesOf(Type type)
    {
        if (known.TryGetValue(type, out var duties)) return duties;
        return known[type] = new Duties(
            Overrides(type, "EachFrame"), Overrides(type, "AfterFrame"),
            type.GetCustomAttribute<StartOrderAttribute>()?.Order ?? 0);
    }

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);

    public IEnumerable<Component> Awake => awake.ToArray();

    public void Add(Component component)
    {
        awake.Add(component);
        if (!component.IsStarted) starts.Add(component);
        var duties = DutiesOf(component.GetType());
        if (duties.Frame) changed |= frames.Add(component);
        if (duties.AfterFrame) changed |= afterFrames.Add(component);
    }

    public void Remove(Component component)
    {
        awake.Remove(component);
        starts.Remove(component);
        changed |= frames.Remove(component) | afterFrames.Remove(component);
    }

    public void RunStarts()
    {
        while (starts.Count > 0)
        {
            // By order number, then by creation; a start hook may wake further components, which follow.
            var batch = starts.OrderBy(c => DutiesOf(c.GetType()).Order).ToArray();
            foreach (var component in batch) Start(component);
        }
    }

    void Start(Component component)
    {
        if (starts.Remove(component) && !component.IsStarted) component.RunStart();
    }

    public void RunFrames()
    {
        Refresh();
        foreach (var component in frameOrder)
            if (component.IsAwake) component.RunFrame();
    }

    public void RunAfterFrames()
    {
        Refresh();
        foreach (var component in afterOrder)
            if (component.IsAwake) component.RunAfterFrame();
    }

    void Refresh()
    {
        if (!changed) return;
        changed = false;
        frameOrder = [.. frames.OrderBy(c => c.Number)];
        afterOrder = [.. afterFrames.OrderBy(c => c.Number)];
    }
}
