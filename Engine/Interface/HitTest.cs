namespace Hollix;

using System.Numerics;

/// <summary>Finds what the pointer is over: front to back, the reverse of how things are drawn.</summary>
static class HitTest
{
    public static SceneObject? At(Vector2 pixel)
    {
        foreach (var canvas in Renderer.Canvases().Reverse())
        {
            if (!Receivers.IsOpen(canvas.Receiver)) continue;
            var point = new Vector3(canvas.FromScreen(pixel), 0);
            if (InTree(canvas.Object, point, true, null) is { } hit) return hit;
        }
        if (Camera.Main is not { } camera) return null;
        var world = camera.ScreenToWorld(pixel);
        foreach (var group in Renderer.DrawGroups().Reverse())
            if (Receivers.IsOpen(group.Receiver) && InTree(group.Object, world, true, group) is { } hit) return hit;
        return null;
    }

    static SceneObject? InTree(SceneObject at, Vector3 point, bool open, DrawGroup? within)
    {
        if (!at.ActiveSelf) return null;
        foreach (var component in at.Components)
        {
            if (!component.Enabled) continue;
            if (component is OpacityGroup group) open = group.BlocksPointer && (open || group.IgnoreParentGroups);
            else if (component is DrawGroup other && other != within) return null;
            else if (component is IClip clip && ToLocal(at, point) is { } inClip && !clip.LetsThrough(inClip)) return null;
        }
        for (var i = at.Children.Count - 1; i >= 0; i--)
            if (InTree(at.Children[i], point, open, within) is { } below) return below;
        if (!open) return null;
        foreach (var component in at.Components)
            if (component is Graphic { Enabled: true, CatchesPointer: true } graphic && ToLocal(at, point) is { } local && graphic.Hit(local))
                return at;
        return null;
    }

    /// <summary>Seen flat: the point of the object's own plane that lies under this one.</summary>
    static Vector2? ToLocal(SceneObject at, Vector3 point)
    {
        var m = at.Transform.LocalToRoot;
        var det = m.M11 * m.M22 - m.M12 * m.M21;
        if (MathF.Abs(det) < 1e-9f) return null;
        var (x, y) = (point.X - m.M41, point.Y - m.M42);
        return new Vector2((x * m.M22 - y * m.M21) / det, (y * m.M11 - x * m.M12) / det);
    }
}
