namespace Hollix;

/// <summary>Random values that change smoothly from place to place (gradient noise).</summary>
public static class Noise
{
    /// <summary>0 to 1; nearby places have nearby values.</summary>
    public static float At(float x, float y)
    {
        var (left, below) = (MathF.Floor(x), MathF.Floor(y));
        var (dx, dy) = (x - left, y - below);
        float Slope(int right, int up)
        {
            var hash = (uint)HashOf((int)left + right, (int)below + up);
            var (sin, cos) = MathF.SinCos(hash * (MathF.Tau / uint.MaxValue));
            return cos * (dx - right) + sin * (dy - up);
        }
        static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);
        var low = float.Lerp(Slope(0, 0), Slope(1, 0), Smooth(dx));
        var high = float.Lerp(Slope(0, 1), Slope(1, 1), Smooth(dx));
        return Math.Clamp(0.5f + float.Lerp(low, high, Smooth(dy)) / MathF.Sqrt(2), 0, 1);
    }

    /// <summary>The same in every run: <see cref="HashCode"/> has another seed each time.</summary>
    static int HashOf(int x, int y)
    {
        var hash = unchecked(x * 374761393 + y * 668265263);
        hash = unchecked((hash ^ hash >>> 13) * 1274126177);
        return hash ^ hash >>> 16;
    }
}
