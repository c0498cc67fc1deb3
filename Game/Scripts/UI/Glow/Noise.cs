/*
 * Gradient noise without state: At finds the grid cell of a point, Slope gives each of its four
 * corners a direction hashed from column and row, and Smooth eases the blend between them.
 */
namespace NSCopperKettle.View;

/// <summary>Smooth chance over two dimensions, from 0 to 1.</summary>
public static class Noise
{
    public static float At(float x, float y)
    {
        var (column, row) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        var (fx, fy) = (x - column, y - row);
        var (u, v) = (Smooth(fx), Smooth(fy));
        var lower = float.Lerp(Slope(column, row, fx, fy), Slope(column + 1, row, fx - 1, fy), u);
        var upper = float.Lerp(Slope(column, row + 1, fx, fy - 1), Slope(column + 1, row + 1, fx - 1, fy - 1), u);
        // At a grid point the slope is 0, so the result there is exactly 0.5.
        return Math.Clamp(0.5f + 0.7f * float.Lerp(lower, upper, v), 0, 1);
    }

    static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    static float Slope(int column, int row, float x, float y)
    {
        var hash = unchecked((uint)column * 374761393 + (uint)row * 668265263);
        hash = unchecked((hash ^ hash >> 13) * 1274126177);
        var (sin, cos) = MathF.SinCos((hash ^ hash >> 16) * (MathF.Tau / uint.MaxValue));
        return cos * x + sin * y;
    }
}
