namespace Hollix;

using System.Reflection;

/// <summary>
/// The awake components and what the frame loop owes them. Only classes that override a frame hook are called each frame.
/// </summary>
internal sealed class FrameList
{
    sealed record Duties(bool Start, bool Frame, bool AfterFrame, bool Resized, int Order);

    static readonly Dictionary<Type, Duties> known = [];

    List<Component> starts = [];
    readonly HashSet<Component> frames = [];
    readonly HashSet<Component> afterFrames = [];
    readonly HashSet<Component> resized = [];
    readonly HashSet<Component> awake = [];
    Component[] frameOrder = [], afterOrder = [], resizedOrder = [];
    bool changed;

    static Duties DutiesOf(Type type)
    {
        if (known.TryGetValue(type, out var duties)) return duties;
        return known[type] = new Duties(
            Overrides(type, "WhenStarted"), Overrides(type, "EachFrame"), Overrides(type, "AfterFrame"), Overrides(type, "WhenResized"),
            type.GetCustomAttribute<StartOrderAttribute>()?.Order ?? 0);
    }

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);

    public IEnumerable<Component> Awake => awake.ToArray();

    public void Add(Component component)
    {
        awake.Add(component);
        var duties = DutiesOf(component.GetType());
        if (duties.Start && !component.IsStarted) starts.Add(component);
        if (duties.Frame) changed |= frames.Add(component);
        if (duties.AfterFrame) changed |= afterFrames.Add(component);
        if (!duties.Resized) return;
        changed |= resized.Add(component);
        Layout.SizesChanged();
    }

    public void Remove(Component component)
    {
        awake.Remove(component);
        changed |= frames.Remove(component) | afterFrames.Remove(component) | resized.Remove(component);
    }

    public void RunStarts()
    {
        while (starts.Count > 0)
        {
            // By order number, then as they woke; a start hook may wake further components, which follow.
            var batch = starts.OrderBy(c => DutiesOf(c.GetType()).Order).ToArray();
            starts = [];
            foreach (var component in batch)
                if (component.IsAwake && !component.IsStarted) component.RunStart();
        }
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
            // What woke in this frame starts in the next one.
            if (component.IsAwake && (component.IsStarted || !DutiesOf(component.GetType()).Start)) component.RunAfterFrame();
    }

    /// <summary>Calls the resized hook where the size differs from that of its last call, or there was none.</summary>
    public void RunResized()
    {
        Refresh();
        foreach (var component in resizedOrder)
        {
            if (!component.IsAwake || component.SizeSeen == component.SizeNow) continue;
            component.SizeSeen = component.SizeNow;
            component.RunResized();
        }
    }

    void Refresh()
    {
        if (!changed) return;
        changed = false;
        frameOrder = [.. frames.OrderBy(c => c.Number)];
        afterOrder = [.. afterFrames.OrderBy(c => c.Number)];
        resizedOrder = [.. resized.OrderBy(c => c.Number)];
    }
}
