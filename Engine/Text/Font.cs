namespace Hollix;

using SkiaSharp;
using SkiaSharp.HarfBuzz;

/// <summary>Glyphs of a piece of text for a font size of 1; a size only multiplies them.</summary>
public sealed record ShapedText(Font Font, ushort[] Glyphs, SKPoint[] Positions, float Width);

/// <summary>A font that measures a word once, whatever sizes it is shown at.</summary>
public sealed class Font : IDisposable
{
    const float Reference = 100;
    const int KeptWords = 4000;

    readonly SKShaper shaper;
    readonly SKFont reference;
    readonly Dictionary<string, ShapedText[]> words = [];
    readonly Dictionary<int, SKFont> sizes = [];

    public Font(string name, SKTypeface typeface)
    {
        Name = name;
        Typeface = typeface;
        shaper = new SKShaper(typeface);
        reference = Make(Reference);
        reference.GetFontMetrics(out var metrics);
        Ascent = -metrics.Ascent / Reference;
        Descent = metrics.Descent / Reference;
        CapHeight = metrics.CapHeight / Reference;
    }

    public string Name { get; }
    public SKTypeface Typeface { get; }
    /// <summary>Above and below the baseline, for a size of 1.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float CapHeight { get; }

    /// <summary>Whether it has a picture for every character.</summary>
    public bool CanShow(string text) => reference.ContainsGlyphs(text);

    SKFont Make(float size) => new(Typeface, size)
    {
        Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, LinearMetrics = true,
    };

    internal SKFont At(float size)
    {
        var key = (int)MathF.Round(size * 16);
        if (sizes.TryGetValue(key, out var font)) return font;
        return sizes[key] = Make(key / 16f);
    }

    /// <summary>Runs of one word, or of blanks; characters that this font lacks come from another.</summary>
    internal ShapedText[] Shape(string word)
    {
        if (words.TryGetValue(word, out var known)) return known;
        if (words.Count > KeptWords) words.Clear();
        return words[word] = CanShow(word) ? [ShapeHere(word)] : [.. ShapeMixed(word)];
    }

    ShapedText ShapeHere(string text)
    {
        var shaped = shaper.Shape(text, reference);
        var glyphs = new ushort[shaped.Codepoints.Length];
        var positions = new SKPoint[glyphs.Length];
        for (var i = 0; i < glyphs.Length; i++)
        {
            glyphs[i] = (ushort)shaped.Codepoints[i];
            positions[i] = new SKPoint(shaped.Points[i].X / Reference, shaped.Points[i].Y / Reference);
        }
        return new ShapedText(this, glyphs, positions, shaped.Width / Reference);
    }

    IEnumerable<ShapedText> ShapeMixed(string text)
    {
        var start = 0;
        while (start < text.Length)
        {
            var font = FontOf(text, start);
            var end = start + Step(text, start);
            while (end < text.Length && FontOf(text, end) == font) end += Step(text, end);
            yield return font.ShapeHere(text[start..end]);
            start = end;
        }
    }

    static int Step(string text, int at) => char.IsHighSurrogate(text[at]) && at + 1 < text.Length ? 2 : 1;

    Font FontOf(string text, int at)
    {
        var character = Step(text, at) == 2 ? char.ConvertToUtf32(text[at], text[at + 1]) : text[at];
        return reference.ContainsGlyph(character) ? this : Fonts.FallbackFor(character) ?? this;
    }

    public void Dispose()
    {
        shaper.Dispose();
        reference.Dispose();
        foreach (var font in sizes.Values) font.Dispose();
    }

    public override string ToString() => Name;
}
