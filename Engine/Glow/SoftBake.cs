namespace Hollix;

using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

/// <summary>The blurred shape of a glow where no graphics card makes it: the same as the bake shader, a hundred times as quick there.</summary>
static class SoftBake
{
    /// <summary>The blur ends at three times its width.</summary>
    const float Reach = 3;

    /// <summary>The cards of a list have the same shape.</summary>
    static readonly Dictionary<GlowLayout, Half[]> known = [];
    const int MostKnown = 20;

    public static void Fill(OffscreenTarget target, in GlowLayout layout, float sigma)
    {
        var isFixed = layout.Texture is not OffscreenTarget;
        if (isFixed && known.TryGetValue(layout, out var before) && before.Length == target.Width * target.Height)
        {
            target.Fill(before);
            return;
        }
        var blurred = Blurred(target, layout, sigma);
        if (known.Count >= MostKnown) known.Clear();
        if (isFixed) known[layout] = blurred;
        target.Fill(blurred);
    }

    static Half[] Blurred(OffscreenTarget target, in GlowLayout layout, float sigma)
    {
        var perUnit = target.Size / (layout.RectSize + new Vector2(2 * layout.Extent));
        return Blurred(Shape(layout, target.Width, target.Height, perUnit), target.Width, sigma * perUnit);
    }

    static Half[] Blurred(float[] shape, int width, Vector2 sigma)
    {
        var height = shape.Length / width;
        var blurred = new float[shape.Length];
        var across = Weights(sigma.X);
        Parallel.For(0, height, y =>
        {
            for (var i = 0; i < across.Length; i++)
            {
                var shift = i - across.Length / 2;
                var (from, to) = (Math.Max(0, shift), Math.Max(0, -shift));
                var length = width - Math.Abs(shift);
                if (length > 0) Add(shape.AsSpan(y * width + from, length), across[i], blurred.AsSpan(y * width + to, length));
            }
        });
        Array.Clear(shape);
        var upwards = Weights(sigma.Y);
        var result = new Half[shape.Length];
        Parallel.For(0, height, y =>
        {
            var line = shape.AsSpan(y * width, width);
            for (var i = 0; i < upwards.Length; i++)
                if (y + i - upwards.Length / 2 is var row && row >= 0 && row < height) Add(blurred.AsSpan(row * width, width), upwards[i], line);
            for (var x = 0; x < width; x++) result[y * width + x] = (Half)line[x];
        });
        return result;
    }

    /// <summary>Runs the blur once, so that it is compiled before the first glow needs it.</summary>
    public static void Prepare() => Blurred(new float[4 * Vector<float>.Count], 2 * Vector<float>.Count, Vector2.One);

    static float[] Shape(in GlowLayout layout, int width, int height, Vector2 perUnit)
    {
        var source = layout.Texture!.Coverage;
        var (size, knots) = (layout.RectSize, layout.InnerKnots);
        // Two samples a texel along each axis.
        var u = Line(width, perUnit.X, layout.Extent, knots.X, knots.Y, size.X, layout.UKnots);
        var v = Line(height, perUnit.Y, layout.Extent, knots.Z, knots.W, size.Y, layout.VKnots);
        var shape = new float[width * height];
        for (var y = 0; y < 2 * height; y++)
            for (var x = 0; x < 2 * width; x++)
                if (!float.IsNaN(u[x]) && !float.IsNaN(v[y])) shape[(height - 1 - y / 2) * width + x / 2] += source.At(u[x], v[y]) / 4;
        return shape;
    }

    static float[] Line(int texels, float perUnit, float extent, float firstBend, float secondBend, float end, Vector4 coords)
    {
        var line = new float[2 * texels];
        for (var i = 0; i < line.Length; i++)
        {
            var at = (i + 0.5f) / 2 / perUnit - extent;
            line[i] = at < 0 || at > end ? float.NaN : Coverage.Coordinate(at, firstBend, secondBend, end, coords);
        }
        return line;
    }

    static float[] Weights(float sigma)
    {
        var reach = (int)MathF.Ceiling(sigma * Reach);
        var (weights, sum) = (new float[2 * reach + 1], 0f);
        for (var i = 0; i < weights.Length; i++) sum += weights[i] = MathF.Exp(-(i - reach) * (i - reach) / (2 * sigma * sigma));
        for (var i = 0; i < weights.Length; i++) weights[i] /= sum;
        return weights;
    }

    // Code with Vector<T> isn't compiled ahead of time; this lets the first call have the optimised code.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Add(ReadOnlySpan<float> values, float weight, Span<float> to)
    {
        var wide = MemoryMarshal.Cast<float, Vector<float>>(values);
        var wideTo = MemoryMarshal.Cast<float, Vector<float>>(to);
        for (var i = 0; i < wide.Length; i++) wideTo[i] += wide[i] * weight;
        for (var i = wide.Length * Vector<float>.Count; i < values.Length; i++) to[i] += values[i] * weight;
    }
}
