namespace NSCopperKettle;

using System.Numerics;

/// <summary>Triangles, segments and curves.</summary>
public static class VectorExtension
{
    const float Flat = 0.00001f;

    /// <summary>The weights of the three corners; (-2, -1, -1) for a triangle without area.</summary>
    public static Vector3 BarycentricCoordinate(this Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var (e0, e1, e2) = (b - a, c - a, point - a);
        var (d00, d01, d11) = (Vector3.Dot(e0, e0), Vector3.Dot(e0, e1), Vector3.Dot(e1, e1));
        var (d20, d21) = (Vector3.Dot(e2, e0), Vector3.Dot(e2, e1));
        var d = d00 * d11 - d01 * d01;
        if (d == 0) return new Vector3(-2, -1, -1);
        var v = (d11 * d20 - d01 * d21) / d;
        var w = (d00 * d21 - d01 * d20) / d;
        return new Vector3(1 - v - w, v, w);
    }

    public static Vector3 BarycentricCoordinate(this Vector3 point, Vector3[] trianglePoints) => trianglePoints is [var a, var b, var c]
        ? point.BarycentricCoordinate(a, b, c) : throw new ArgumentException("A triangle has three points.");

    public static bool ContainsBarycentric(this Vector3 barycentric) => barycentric is { X: >= 0, Y: >= 0 } && barycentric.X + barycentric.Y <= 1;

    public static bool Contains(this Vector3 point, Vector3 a, Vector3 b, Vector3 c) => point.BarycentricCoordinate(a, b, c).ContainsBarycentric();

    public static float Distance(this Vector3 point, Vector3 a, Vector3 b, out Vector3 closestPoint)
    {
        var line = b - a;
        var t = Vector3.Dot(point - a, line);
        closestPoint = t <= 0 ? a : t >= line.LengthSquared() ? b : a + line * t / line.LengthSquared();
        return Vector3.Distance(point, closestPoint);
    }

    public static float Distance(this Vector3 point, Vector3 a, Vector3 b, Vector3 c, out Vector3 closestPoint, out Vector3 planeNormal)
    {
        var normal = Vector3.Cross(b - a, c - a);
        planeNormal = normal.Length() <= Flat ? Vector3.Zero : Vector3.Normalize(normal);
        closestPoint = point - planeNormal * Vector3.Dot(point - a, planeNormal);
        if (closestPoint.Contains(a, b, c)) return Vector3.Distance(point, closestPoint);
        var best = float.PositiveInfinity;
        foreach (var (from, to) in ((Vector3, Vector3)[])[(a, b), (b, c), (c, a)])
        {
            var distance = point.Distance(from, to, out var closest);
            if (distance < best) (best, closestPoint) = (distance, closest);
        }
        return best;
    }

    public static bool IsBetween(this Vector3 position, Vector3 begin, Vector3 end)
    {
        var line = end - begin;
        var t = Vector3.Dot(position - begin, line);
        return t >= 0 && t < line.LengthSquared();
    }

    /// <summary>Samples of the curve that the points pull towards themselves.</summary>
    public static List<Vector3> BezierSmooth(this IReadOnlyList<Vector3> points, int smoothness)
    {
        var samples = points.Count * (smoothness < 2 ? 1 : smoothness);
        var result = new List<Vector3>(samples);
        for (var i = 0; i < samples; i++)
        {
            var t = samples == 1 ? 0 : Math.Clamp((float)i / (samples - 1), 0, 1);
            var between = points.ToArray();
            for (var j = between.Length - 1; j > 0; j--)
                for (var k = 0; k < j; k++) between[k] = (1 - t) * between[k] + t * between[k + 1];
            result.Add(between[0]);
        }
        return result;
    }
}
