namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>
/// A text cut into words that are measured once. Lines and the size that fits follow by arithmetic, since widths grow with
/// the size.
/// </summary>
sealed class TextLayout
{
    /// <summary>A word or a stretch of blanks; a line may end after blanks. Width is for a size of 1.</summary>
    readonly record struct Piece(ShapedText[] Runs, TextLook Look, float Width, PieceKind Kind);

    enum PieceKind { Word, Blank, Break }

    public readonly record struct Run(SKTextBlob Blob, TextLook Look, SKPoint At, float Width);

    readonly List<Piece> pieces = [];
    readonly Font font;
    readonly float tracking;

    public TextLayout(string text, bool rich, Func<TextLook, Font> fontOf, float tracking)
    {
        font = fontOf(TextLook.Plain);
        this.tracking = tracking;
        foreach (var span in rich ? RichText.Parse(text) : [new TextSpan(text, TextLook.Plain)])
            Cut(span, fontOf(span.Look));
    }

    void Cut(TextSpan span, Font with)
    {
        var text = span.Text;
        for (var at = 0; at < text.Length;)
        {
            var kind = KindOf(text[at]);
            var end = at + 1;
            if (kind != PieceKind.Break)
                while (end < text.Length && KindOf(text[end]) == kind) end++;
            if (text[at] != '\r')
            {
                var runs = kind == PieceKind.Break ? [] : with.Shape(text[at..end]);
                pieces.Add(new Piece(runs, span.Look, WidthOf(runs) * span.Look.Size, kind));
            }
            at = end;
        }
    }

    static PieceKind KindOf(char c) => c is '\n' or '\r' ? PieceKind.Break : c is ' ' or '\t' ? PieceKind.Blank : PieceKind.Word;

    float WidthOf(ShapedText[] runs)
    {
        var width = 0f;
        foreach (var run in runs) width += run.Width;
        return width;
    }

    float Width(Piece piece, float size) => piece.Width * size + (tracking == 0 ? 0 : tracking * piece.Runs.Sum(r => r.Glyphs.Length));

    /// <summary>The lines for a size and a width: first piece, one past the last that shows, and how wide it is.</summary>
    List<(int From, int To, float Width)> Lines(float size, float width, bool wrap)
    {
        var lines = new List<(int, int, float)>();
        int from = 0, to = 0;
        float used = 0, shown = 0;
        for (var i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            if (piece.Kind == PieceKind.Break)
            {
                lines.Add((from, to, shown));
                (from, to, used, shown) = (i + 1, i + 1, 0, 0);
                continue;
            }
            var wide = Width(piece, size);
            if (piece.Kind == PieceKind.Word && wrap && to > from && used + wide > width + 0.01f && !ContinuesWord(i))
            {
                lines.Add((from, to, shown));
                (from, used) = (i, 0);
            }
            used += wide;
            if (piece.Kind == PieceKind.Word) (to, shown) = (i + 1, used);
        }
        lines.Add((from, Math.Max(from, to), shown));
        return lines;
    }

    /// <summary>Two words without a blank between them, where only the colour changes, stay together.</summary>
    bool ContinuesWord(int i) => i > 0 && pieces[i - 1].Kind == PieceKind.Word;

    public Vector2 Measure(float size, float lineHeight, float width, bool wrap)
    {
        var lines = Lines(size, width, wrap);
        return new Vector2(lines.Max(l => l.Width), lines.Count * lineHeight);
    }

    /// <summary>The largest size between the two that fits, in steps of half a unit.</summary>
    public float Fit(Vector2 space, float least, float most, float linePerSize, bool wrap)
    {
        bool Fits(float size)
        {
            var needed = Measure(size, size * linePerSize, space.X, wrap);
            return needed.X <= space.X + 0.5f && (needed.Y <= space.Y + 0.5f || needed.Y <= size * linePerSize + 0.1f && size * (font.Ascent + font.Descent) <= space.Y * 1.25f);
        }

        if (Fits(most)) return most;
        var (low, high) = ((int)MathF.Round(least * 2), (int)MathF.Floor(most * 2));
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (Fits(middle / 2f)) low = middle;
            else high = middle - 1;
        }
        return low / 2f;
    }

    /// <summary>Ready to draw: runs with the place of their baseline, seen from the upper left corner.</summary>
    public List<Run> Place(Vector2 space, float size, float lineHeight, bool wrap, TextAlign align, TextVertical vertical)
    {
        var lines = Lines(size, space.X, wrap);
        var top = vertical switch
        {
            TextVertical.Top => 0,
            TextVertical.Bottom => space.Y - lines.Count * lineHeight,
            _ => (space.Y - lines.Count * lineHeight) / 2,
        };
        var result = new List<Run>();
        var baseline = top + (lineHeight + (font.Ascent - font.Descent) * size) / 2;
        foreach (var (from, to, width) in lines)
        {
            var x = align switch { TextAlign.Left => 0, TextAlign.Right => space.X - width, _ => (space.X - width) / 2 };
            for (var i = from; i < to; i++)
            {
                foreach (var run in pieces[i].Runs)
                {
                    var runSize = size * pieces[i].Look.Size;
                    var wide = run.Width * runSize + tracking * run.Glyphs.Length;
                    if (pieces[i].Kind == PieceKind.Word) result.Add(new Run(Blob(run, runSize), pieces[i].Look, new SKPoint(x, baseline), wide));
                    x += wide;
                }
            }
            baseline += lineHeight;
        }
        return result;
    }

    SKTextBlob Blob(ShapedText run, float size)
    {
        var positions = new SKPoint[run.Positions.Length];
        for (var i = 0; i < positions.Length; i++)
            positions[i] = new SKPoint(run.Positions[i].X * size + tracking * i, run.Positions[i].Y * size);
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(run.Glyphs, run.Font.At(size), positions);
        return builder.Build()!;
    }
}
