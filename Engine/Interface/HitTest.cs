namespace Hollix;

using System.Numerics;

/// <summary>Finds what the pointer is over: front to back, exactly the reverse of how things are drawn.</summary>
static class HitTest
{
    public static SceneObject? At(Vector2 pixel) => At(pixel, Receivers.IsOpen);

    /// <param name="isIn">Which parts of the game take part.</param>
    public static SceneObject? At(Vector2 pixel, Func<string, bool> isIn)
    {
        var isCovered = false;
        for (var i = ScreenCanvas.Shown.Count - 1; i >= 0; i--)
        {
            var canvas = ScreenCanvas.Shown[i];
            if (InTree(canvas.Object, canvas.FromScreen(pixel), true, null) is not { } hit) continue;
            if (isIn(canvas.Receiver) || (!isCovered && hit.InParents<AlwaysOpen>() != null)) return hit;
            isCovered = true;
        }
        if (Camera.Main is not { } camera) return null;
        var inWorld = camera.ScreenToWorld(pixel);
        var point = new Vector2(inWorld.X, inWorld.Y);
        var groups = DrawGroup.InOrder();
        for (var i = groups.Count - 1; i >= 0; i--)
            if (isIn(groups[i].Receiver) && InTree(groups[i].Object, point, true, groups[i]) is { } hit) return hit;
        return Ground;
    }

    /// <summary>Behind everything: what the camera looks at answers for it.</summary>
    public static SceneObject? Ground => Receivers.IsOpen(Receivers.MapObjects) ? Camera.Main?.Object : null;

    /// <summary>Whether one part of the interface is drawn before another.</summary>
    public static bool IsBehind(SceneObject one, SceneObject other)
    {
        if (one.Transform.Canvas is not { } canvas || other.Transform.Canvas is not { } otherCanvas) return false;
        if (canvas != otherCanvas) return ScreenCanvas.Shown.IndexOf(canvas) < ScreenCanvas.Shown.IndexOf(otherCanvas);
        var (way, otherWay) = (WayTo(one), WayTo(other));
        var parting = way.Zip(otherWay).TakeWhile(pair => pair.First == pair.Second).Count();
        // What lies in another one is drawn after it.
        if (parting == way.Count || parting == otherWay.Count) return way.Count < otherWay.Count;
        return way[parting].SiblingIndex < otherWay[parting].SiblingIndex;
    }

    static List<SceneObject> WayTo(SceneObject at)
    {
        var way = new List<SceneObject>();
        for (var here = at; here != null; here = here.Parent) way.Insert(0, here);
        return way;
    }

    static SceneObject? InTree(SceneObject at, Vector2 point, bool open, DrawGroup? within)
    {
        if (!at.ActiveSelf) return null;
        if (at.Transform is RectTransform { IsPlacedByParent: true } item && Area.Of(item).IsFarFrom(point)) return null;
        foreach (var component in at.Components)
        {
            if (!component.Enabled) continue;
            if (component is OpacityGroup group) open = group.BlocksPointer && (open || group.IgnoreParentGroups);
            else if (component is DrawGroup other && other != within) return null;
        }
        if (at.Children.Count > 0 && LetsThrough(at, point))
            for (var i = at.Children.Count - 1; i >= 0; i--)
                if (InTree(at.Children[i], point, open, within) is { } below) return below;
        return open && IsHit(at, point) ? at : null;
    }

    /// <summary>A clip hides what lies below its object, not the object's own picture.</summary>
    static bool LetsThrough(SceneObject at, Vector2 point)
    {
        foreach (var component in at.Components)
            if (component is IClip clip && component.Enabled && !(at.Transform.FromRoot(point) is { } local && clip.LetsThrough(local)))
                return false;
        return true;
    }

    static bool IsHit(SceneObject at, Vector2 point)
    {
        foreach (var component in at.Components)
            if (component is Graphic { Enabled: true, CatchesPointer: true } graphic
                && at.Transform.FromRoot(point) is { } local && graphic.Hit(local)) return true;
        return false;
    }
}
