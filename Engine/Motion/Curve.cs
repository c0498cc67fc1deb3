namespace Hollix;

using System.Numerics;

/// <summary>A smooth line through points (time, value), level at both ends. It may go beyond its ends on the way.</summary>
public sealed class Curve
{
    readonly Vector2[] points;

    public Curve(params Vector2[] points) =>
        this.points = points.Length > 0 ? [.. points.OrderBy(p => p.X)] : throw new ArgumentException("A curve needs a point.");

    /// <summary>From 0 to 1, slow at both ends.</summary>
    public static Curve EaseInOut { get; } = new(Vector2.Zero, Vector2.One);

    public float At(float time)
    {
        if (time <= points[0].X) return points[0].Y;
        if (time >= points[^1].X) return points[^1].Y;
        var i = 1;
        while (points[i].X < time) i++;
        var (a, b) = (points[i - 1], points[i]);
        var width = b.X - a.X;
        var t = (time - a.X) / width;
        var (square, cube) = (t * t, t * t * t);
        return (2 * cube - 3 * square + 1) * a.Y + (cube - 2 * square + t) * width * Slope(i - 1)
            + (3 * square - 2 * cube) * b.Y + (cube - square) * width * Slope(i);
    }

    float Slope(int i) => i == 0 || i == points.Length - 1 ? 0 : (points[i + 1].Y - points[i - 1].Y) / (points[i + 1].X - points[i - 1].X);
}
