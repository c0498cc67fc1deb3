namespace Hollix;

using System.Numerics;

static class MeshShapes
{
    /// <summary>Rectangles between the lines of a grid, each as two triangles; every line has its texture coordinate.</summary>
    public static void AddGrid(
        List<UiVertex> triangles, Color color, ReadOnlySpan<float> x, ReadOnlySpan<float> u, ReadOnlySpan<float> y, ReadOnlySpan<float> v)
    {
        for (var row = 0; row + 1 < y.Length; row++)
            for (var column = 0; column + 1 < x.Length; column++)
            {
                if (x[column] >= x[column + 1] || y[row] >= y[row + 1]) continue;
                var leftBelow = Corner(color, x[column], y[row], u[column], v[row]);
                var leftAbove = Corner(color, x[column], y[row + 1], u[column], v[row + 1]);
                var rightAbove = Corner(color, x[column + 1], y[row + 1], u[column + 1], v[row + 1]);
                var rightBelow = Corner(color, x[column + 1], y[row], u[column + 1], v[row]);
                triangles.AddRange([leftBelow, leftAbove, rightAbove, rightAbove, rightBelow, leftBelow]);
            }
    }

    static UiVertex Corner(Color color, float x, float y, float u, float v) => new()
    {
        Position = new Vector3(x, y, 0),
        Normal = UiVertex.DefaultNormal,
        Tangent = UiVertex.DefaultTangent,
        Color = color,
        Uv0 = new Vector4(u, v, 0, 0),
    };
}
