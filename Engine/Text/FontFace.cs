/*
 * Shapes words with HarfBuzz and hands out Skia fonts for one typeface. Shape first looks among
 * the words it has kept, then shapes the whole word with this face. Only if a glyph is missing
 * does ShapeMixed cut the word into runs, each shaped by a face that Fonts finds for its
 * characters. Places and widths are for a size of 1, so one shaped word serves every size, while
 * At gives the font to draw it with. The faces share one buffer and the stores have no lock, so
 * shaping must not run on two threads at once.
 */
namespace Hollix;

using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

/// <summary>One weight of a font, upright or slanted. It shapes a word once, whatever sizes that is shown at.</summary>
sealed class FontFace
{
    /// <summary>
    /// A full store is emptied as a whole. Nothing in it is disposed, so words and fonts already
    /// handed out stay usable.
    /// </summary>
    const int KeptWords = 4000, KeptSizes = 200;

    /// <summary>
    /// Shared by all faces: each run must be copied out of it before the next is shaped.
    /// </summary>
    static readonly Buffer buffer = new();

    readonly HarfBuzzSharp.Font shaper;
    readonly SKFont reference;
    readonly float unitsPerSize;
    readonly bool isBold;
    readonly Dictionary<string, ShapedWord> words = [];
    /// <summary>
    /// Finds a word by its span; a string is made only when a new word is stored.
    /// </summary>
    readonly Dictionary<string, ShapedWord>.AlternateLookup<ReadOnlySpan<char>> wordsBySpan;
    readonly Dictionary<int, SKFont> sizes = [];

    public FontFace(SKTypeface typeface)
    {
        // Must be set before Make is called below, which reads it.
        Typeface = typeface;
        isBold = typeface.FontWeight >= 600;
        wordsBySpan = words.GetAlternateLookup<ReadOnlySpan<char>>();
        // A typeface that names no units counts as having 1000.
        unitsPerSize = typeface.UnitsPerEm > 0 ? typeface.UnitsPerEm : 1000;
        using (var data = typeface.OpenStream(out var index).ToHarfBuzzBlob())
        using (var face = new Face(data, index) { Index = index, UnitsPerEm = (int)unitsPerSize })
        {
            shaper = new HarfBuzzSharp.Font(face);
            // With this scale HarfBuzz answers in the font's own units; dividing by unitsPerSize
            // brings them to a size of 1.
            shaper.SetScale((int)unitsPerSize, (int)unitsPerSize);
            shaper.SetFunctionsOpenType();
        }
        reference = Make(100);
        // Measured at 100 and divided by it. Skia counts the ascent upwards as negative, hence the
        // sign.
        reference.GetFontMetrics(out var metrics);
        (Ascent, Descent, CapHeight) = (-metrics.Ascent / 100, metrics.Descent / 100, metrics.CapHeight > 0 ? metrics.CapHeight / 100 : 0.7f);
    }

    public SKTypeface Typeface { get; }
    /// <summary>Above and below the baseline, for a size of 1.</summary>
    public float Ascent { get; }
    public float Descent { get; }
    public float CapHeight { get; }

    public bool Has(int character) => reference.ContainsGlyph(character);

    // Lines are put on whole pixels where the text is at rest; in motion it must not jump from one to the next.
    SKFont Make(float size) => new(Typeface, size)
    {
        Subpixel = true,
        BaselineSnap = false,
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.Slight,
        LinearMetrics = true,
    };

    public SKFont At(float size)
    {
        // Sizes are rounded to sixteenths: 12.03 gives key 192 and a font of 12, 12.04 gives 193
        // and 12.0625. The font is made from the key, so it doesn't depend on which size asked
        // first.
        var key = (int)MathF.Round(size * 16);
        if (sizes.TryGetValue(key, out var font)) return font;
        if (sizes.Count >= KeptSizes) sizes.Clear();
        return sizes[key] = Make(key / 16f);
    }

    /// <summary>Characters that this face lacks come from another.</summary>
    public ShapedWord Shape(ReadOnlySpan<char> word)
    {
        if (wordsBySpan.TryGetValue(word, out var known)) return known;
        if (words.Count >= KeptWords) words.Clear();
        var run = ShapeHere(word, 0);
        // Glyph 0 stands for a character the font lacks.
        return wordsBySpan[word] = new ShapedWord(run.Glyphs.Contains((ushort)0) ? ShapeMixed(word) : [run], word.Length);
    }

    /// <summary>
    /// The start is where the text begins in the whole word. It is added to each cluster, so a
    /// glyph of character 1 in a run from 3 belongs to character 4.
    /// </summary>
    GlyphRun ShapeHere(ReadOnlySpan<char> text, int start)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        var run = new GlyphRun(this, infos.Length, buffer.Direction == Direction.RightToLeft);
        var x = 0;
        for (var i = 0; i < infos.Length; i++)
        {
            run.Glyphs[i] = (ushort)infos[i].Codepoint;
            run.Characters[i] = start + (int)infos[i].Cluster;
            // HarfBuzz counts upwards and Skia downwards, so the vertical offset changes its sign.
            run.Places[i] = new SKPoint((x + places[i].XOffset) / unitsPerSize, -places[i].YOffset / unitsPerSize);
            x += places[i].XAdvance;
        }
        run.Width = x / unitsPerSize;
        return run;
    }

    GlyphRun[] ShapeMixed(ReadOnlySpan<char> text)
    {
        var runs = new List<GlyphRun>();
        for (var start = 0; start < text.Length;)
        {
            // The length is 2 for a surrogate pair and at least 1 even for a broken one, so the
            // loop always moves on.
            var face = FaceFor(text[start..], out var length);
            var end = start + length;
            while (end < text.Length && Continues(face, text[end..], out length)) end += length;
            runs.Add(face.ShapeHere(text[start..end], start));
            start = end;
        }
        // Runs are gathered in the order of the characters but laid out from the left, so a word
        // that runs wholly from right to left needs its last run first.
        if (runs.Count > 1 && runs.TrueForAll(r => r.IsRightToLeft)) runs.Reverse();
        return [.. runs];
    }

    FontFace FaceFor(ReadOnlySpan<char> text, out int length)
    {
        Rune.DecodeFromUtf16(text, out var character, out length);
        // This face is preferred, and also stands in when no other has the character; its glyph
        // for missing ones is then shown.
        return Has(character.Value) ? this : Fonts.FallbackFor(character.Value, isBold) ?? this;
    }

    /// <summary>An accent, or a part of a picture made of several characters, stays with what stands before it.</summary>
    bool Continues(FontFace face, ReadOnlySpan<char> text, out int length)
    {
        // The length is set whatever the answer, because ShapeMixed moves the run's end on by it.
        Rune.DecodeFromUtf16(text, out var character, out length);
        return Rune.GetUnicodeCategory(character)
            is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format or UnicodeCategory.ModifierSymbol
            || FaceFor(text, out _) == face;
    }
}
