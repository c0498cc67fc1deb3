namespace Hollix;

using SkiaSharp;

/// <summary>Letters of one face in the order in which they are seen, for a size of 1.</summary>
sealed class GlyphRun(FontFace face, int count, bool isRightToLeft)
{
    public FontFace Face => face;
    public ushort[] Glyphs { get; } = new ushort[count];
    public SKPoint[] Places { get; } = new SKPoint[count];
    /// <summary>Which character of the word each one shows; several may share one.</summary>
    public int[] Characters { get; } = new int[count];
    public bool IsRightToLeft => isRightToLeft;
    public float Width { get; set; }
}

/// <summary>A word, or a stretch of blanks, ready for any size.</summary>
sealed class ShapedWord
{
    readonly int length;
    float[]? stops;

    public ShapedWord(GlyphRun[] runs, int length)
    {
        Runs = runs;
        this.length = length;
        foreach (var run in runs)
        {
            Width += run.Width;
            Glyphs += run.Glyphs.Length;
        }
    }

    public GlyphRun[] Runs { get; }
    public float Width { get; }
    public int Glyphs { get; }

    /// <summary>Where the caret stands before each character, and after the last one.</summary>
    public ReadOnlySpan<float> Stops => stops ??= FindStops();

    /// <summary>Of its first characters.</summary>
    public float WidthTo(int character) => MathF.Abs(Stops[character] - Stops[0]);

    float[] FindStops()
    {
        var found = new float[length + 1];
        Array.Fill(found, float.NaN);
        var left = 0f;
        foreach (var run in Runs)
        {
            for (var i = 0; i < run.Glyphs.Length; i++)
            {
                var right = i + 1 < run.Glyphs.Length ? run.Places[i + 1].X : run.Width;
                var before = left + (run.IsRightToLeft ? right : run.Places[i].X);
                ref var stop = ref found[run.Characters[i]];
                if (float.IsNaN(stop) || run.IsRightToLeft) stop = before;
            }
            left += run.Width;
        }
        found[length] = Runs is [.., { IsRightToLeft: true }] ? 0 : Width;
        // Letters drawn as one share its width.
        for (var i = 0; i < length; i++)
        {
            if (!float.IsNaN(found[i])) continue;
            var next = i;
            while (float.IsNaN(found[next])) next++;
            var from = i == 0 ? 0 : found[i - 1];
            found[i] = from + (found[next] - from) / (next - i + 1);
        }
        return found;
    }
}
