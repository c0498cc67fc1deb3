namespace Hollix;

using System.Numerics;

/// <summary>Between pixels of the screen and an object's own space, on a canvas as on the map.</summary>
public static class ScreenPoints
{
    /// <summary>Where a point of this object (its own place when none is given) is seen, in pixels from the lower left.</summary>
    public static Vector2 ToScreen(this Transform at, Vector2 point = default)
    {
        var inRoot = Vector3.Transform(new Vector3(point, 0), at.LocalToRoot);
        return at.Canvas is { } canvas ? canvas.ToScreen(new Vector2(inRoot.X, inRoot.Y)) : Camera.Main?.WorldToScreen(inRoot) ?? default;
    }

    /// <summary>The point of this object's plane that is seen at a pixel.</summary>
    public static Vector2 FromScreen(this Transform at, Vector2 pixel)
    {
        if (at.Canvas is { } canvas) return at.FromRoot(canvas.FromScreen(pixel)) ?? default;
        var world = Camera.Main?.ScreenToWorld(pixel) ?? default;
        return at.FromRoot(new Vector2(world.X, world.Y)) ?? default;
    }

    /// <summary>The middle of a rectangle in pixels: where a player would tap it.</summary>
    public static Vector2 Middle(this RectTransform rect) => rect.ToScreen((rect.Min + rect.Max) / 2);

    /// <summary>None when the object is seen edge-on or without any size.</summary>
    internal static Vector2? FromRoot(this Transform at, Vector2 point)
    {
        var m = at.LocalToRoot;
        var det = m.M11 * m.M22 - m.M12 * m.M21;
        if (MathF.Abs(det) < 1e-9f) return null;
        var (x, y) = (point.X - m.M41, point.Y - m.M42);
        return new Vector2((x * m.M22 - y * m.M21) / det, (y * m.M11 - x * m.M12) / det);
    }
}
