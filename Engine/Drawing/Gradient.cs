namespace Hollix;

/// <summary>Colours along a line from 0 to 1. Opacity has keys of its own.</summary>
public sealed class Gradient((float At, Color Color)[] colors, (float At, float Alpha)[] alphas)
{
    public Color Evaluate(float at)
    {
        var (from, to, part) = Between(colors.Length, i => colors[i].At, at);
        var color = Color.Lerp(colors[from].Color, colors[to].Color, part);
        (from, to, part) = Between(alphas.Length, i => alphas[i].At, at);
        return color.WithAlpha(alphas[from].Alpha + (alphas[to].Alpha - alphas[from].Alpha) * part);
    }

    static (int From, int To, float Part) Between(int count, Func<int, float> place, float at)
    {
        var next = 0;
        while (next < count && place(next) <= at) next++;
        if (next == 0 || next == count) return (Math.Max(0, next - 1), Math.Max(0, next - 1), 0);
        var (from, to) = (place(next - 1), place(next));
        return (next - 1, next, (at - from) / (to - from));
    }
}
