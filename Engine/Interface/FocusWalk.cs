namespace Hollix;

using System.Numerics;

/// <summary>Where the keyboard can go from here: on through the controls of the top window, or to the next one in a direction.</summary>
static class FocusWalk
{
    /// <summary>Where the keyboard was when something else came, a window say: from there it goes on.</summary>
    static readonly List<Component> left = [];

    static List<Component> Stops(SceneObject? window)
    {
        // What floats over every scene comes after what the scene itself asks of the player.
        IEnumerable<SceneObject> roots = window == null ? Scenes.Roots.OrderBy(Scenes.Persistent.Roots.Contains) : [window];
        // The way out of a window comes last.
        var close = window?.Get<KeyWindow>()?.CloseButton;
        var all = roots.SelectMany(r => r.All<IFocusable>(includeInactive: false)).Cast<Component>();
        return [.. all.Where(c => CanReach(c) && IsInView(c) && !IsGround(c, window)).OrderBy(c => c == close)];
    }

    /// <summary>Lists scroll to what the keyboard reaches; the map doesn't.</summary>
    static bool IsInView(Component control) =>
        control.Object.Transform.Canvas != null || Vector2.Clamp(control.Rect.Middle(), Vector2.Zero, Screen.Size) == control.Rect.Middle();

    /// <summary>A tap anywhere in the window: the keyboard has Enter and Escape for it, and a frame around everything shows nothing.</summary>
    static bool IsGround(Component control, SceneObject? window) =>
        window != null && control.Object.Parent == window && control.Rect.Size == window.Rect.Size;

    /// <summary>A blocked part of the screen is blocked for the keyboard too.</summary>
    public static bool CanReach(Component component) =>
        component is IFocusable { CanFocus: true } && component.IsAwake && IsOpen(component.Object);

    public static bool IsOpen(SceneObject at) =>
        at.Active && (at.Transform.Canvas is { } canvas
            ? Receivers.IsOpen(canvas.Receiver) || at.InParents<AlwaysOpen>() != null
            : at.InParents<DrawGroup>() is { } group && Receivers.IsOpen(group.Receiver));

    public static void Next(SceneObject? window, int step)
    {
        var stops = Stops(window);
        if (stops.Count == 0) return;
        if (Focus.IsOffered && Focus.Current is { } offered && stops.Contains(offered))
        {
            Focus.Reach(offered);
            return;
        }
        if (Focus.Current == null && left.FindLast(stops.Contains) is { } before)
        {
            Focus.Reach(before);
            return;
        }
        var now = Focus.Current == null ? -1 : stops.IndexOf(Focus.Current);
        Focus.Reach(stops[now < 0 && step < 0 ? stops.Count - 1 : (now + step + stops.Count) % stops.Count]);
    }

    public static void Leave(Component at)
    {
        left.RemoveAll(c => c == at || !c.IsAlive);
        left.Add(at);
    }

    public static void Reset() => left.Clear();

    /// <summary>False when there is nothing that way.</summary>
    public static bool Toward(SceneObject? window, Vector2 direction)
    {
        if (Focus.Current is not { } from) return false;
        var start = from.Rect.Middle();
        Component? best = null;
        var least = float.MaxValue;
        foreach (var stop in Stops(window))
        {
            var way = stop.Rect.Middle() - start;
            var ahead = Vector2.Dot(way, direction);
            // Something beside the way is as far as something three times as far ahead.
            var far = ahead + 3 * (way - direction * ahead).Length();
            if (stop == from || ahead < 1 || far >= least) continue;
            (best, least) = (stop, far);
        }
        if (best == null) return false;
        Focus.Reach(best);
        return true;
    }
}
