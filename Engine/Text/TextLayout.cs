namespace Hollix;

using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;

/// <summary>How a label's text is read and shaped.</summary>
readonly record struct TextShape(bool IsRich, Font Font, int Weight, bool Italic, float Size, float Tracking);

/// <summary>
/// A text cut into words that are measured once. Lines and the size that fits follow by adding widths, since these grow with
/// the size: all lengths here are for a size of 1.
/// </summary>
sealed class TextLayout
{
    public enum PieceKind : byte { Word, Blank, Break }

    /// <summary>A word, a stretch of blanks or the end of a paragraph.</summary>
    public readonly record struct Piece(ShapedWord Word, int Start, int End, int Look, float Width, PieceKind Kind, bool MayStartLine);

    /// <summary>Its pieces, its first character, its width without the blanks at the end; the height of its largest letters, where the label's own count 1.</summary>
    public readonly record struct Line(int From, int To, int Start, float Width, float Tall);

    // Rounding must not break a line that was given exactly the width it needs.
    const float Slack = 0.002f;
    // Fonts leave air above and below the letters; a rectangle may be that much lower.
    const float LetterShare = 0.8f;

    static readonly ShapedWord nothing = new([], 0);
    static readonly List<TextSpan> spans = [];

    readonly List<Piece> pieces = [];
    readonly List<Line> lines = [];
    readonly List<(TextLook Look, FontFace Face)> looks = [];
    string text = "";
    TextShape shape;
    bool isCut, hasLeftward;

    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(lines);
    public ReadOnlySpan<Piece> PiecesOf(in Line line) => CollectionsMarshal.AsSpan(pieces)[line.From..line.To];
    public string Text => text;
    public float Tracking => shape.Tracking;
    public TextLook LookOf(in Piece piece) => looks[piece.Look].Look;
    /// <summary>Of the label itself.</summary>
    public FontFace Face { get; private set; } = null!;

    /// <summary>In the order in which they are seen; blanks at the end stay there, whatever way the line is read.</summary>
    public ReadOnlySpan<Piece> SeenPiecesOf(in Line line)
    {
        var inText = PiecesOf(line);
        if (!hasLeftward) return inText;
        var seen = inText.ToArray();
        var count = seen.Length;
        while (count > 0 && seen[count - 1].Kind == PieceKind.Blank) count--;
        ReadingOrder.Arrange(seen.AsSpan(0, count), p => ReadingOrder.Of(text.AsSpan(p.Start, p.End - p.Start)), ReadingOrder.OfText(text));
        return seen;
    }

    public void Read(string newText, in TextShape newShape)
    {
        (text, shape) = (newText.Contains('\r') ? newText.ReplaceLineEndings("\n") : newText, newShape);
        Face = shape.Font.Face(shape.Weight, shape.Italic);
        Cut();
    }

    void Cut()
    {
        pieces.Clear();
        looks.Clear();
        isCut = hasLeftward = false;
        if (!shape.IsRich || !text.Contains('<'))
        {
            looks.Add((TextLook.Plain, Face));
            Cut(0, text.Length);
            return;
        }
        spans.Clear();
        RichText.Read(text, shape.Size, spans);
        foreach (var (start, end, look) in spans)
        {
            looks.Add((look, (look.Font ?? shape.Font).Face(look.Bold ? Math.Max(700, shape.Weight) : shape.Weight, shape.Italic || look.Italic)));
            Cut(start, end);
        }
    }

    void Cut(int start, int end)
    {
        for (var at = start; at < end;)
        {
            var kind = KindOf(text[at]);
            var next = at + 1;
            if (kind != PieceKind.Break)
                while (next < end && KindOf(text[next]) == kind && !(kind == PieceKind.Word && IsCutBetween(text[next - 1], text[next]))) next++;
            var joins = pieces is [.., { Kind: PieceKind.Word } last] && !LineBreaks.Between(text[last.End - 1], text[at]);
            pieces.Add(Make(at, next, looks.Count - 1, kind, !joins));
            at = next;
        }
    }

    static bool IsCutBetween(char before, char after) =>
        LineBreaks.Between(before, after) || ReadingOrder.IsLeftward(before) != ReadingOrder.IsLeftward(after);

    Piece Make(int start, int end, int look, PieceKind kind, bool mayStartLine)
    {
        if (kind == PieceKind.Break) return new Piece(nothing, start, end, look, 0, kind, true);
        var word = looks[look].Face.Shape(text.AsSpan(start, end - start));
        foreach (var run in word.Runs) hasLeftward |= run.IsRightToLeft;
        return new Piece(word, start, end, look, WidthOf(word, look), kind, mayStartLine && kind == PieceKind.Word);
    }

    float WidthOf(ShapedWord word, int look) => word.Width * looks[look].Look.Size + word.Glyphs * shape.Tracking;

    static PieceKind KindOf(char c) => c switch
    {
        '\n' => PieceKind.Break,
        ' ' or '\t' or '\u200B' or '\u3000' => PieceKind.Blank,
        _ => PieceKind.Word,
    };

    // ---- lines

    /// <param name="room">As wide as a line may be, for a size of 1.</param>
    /// <param name="cutWords">Words that are wider than that are cut; else they stick out.</param>
    public void Break(float room, bool cutWords)
    {
        if (isCut) Cut();
        lines.Clear();
        int from = 0, chance = -1;
        var used = 0f;
        for (var i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            if (piece.Kind == PieceKind.Break)
            {
                End(from, i);
                (from, chance, used) = (i + 1, -1, 0);
                continue;
            }
            if (piece.MayStartLine && i > from) chance = i;
            used += piece.Width;
            if (piece.Kind == PieceKind.Blank || used <= room + Slack) continue;
            if (chance < 0 && cutWords && CutWord(i, room - used + piece.Width)) chance = i + 1;
            if (chance < 0) continue;
            End(from, chance);
            (from, i, chance, used) = (chance, chance - 1, -1, 0);
        }
        End(from, pieces.Count);
    }

    void End(int from, int to)
    {
        var (width, shown, tall) = (0f, 0f, 0f);
        for (var i = from; i < to; i++)
        {
            width += pieces[i].Width;
            tall = Math.Max(tall, LookOf(pieces[i]).Size);
            if (pieces[i].Kind == PieceKind.Word) shown = width;
        }
        lines.Add(new Line(from, to, from < pieces.Count ? pieces[from].Start : text.Length, shown, from == to ? 1 : tall));
    }

    /// <summary>In two pieces of which the first fits, if one letter does.</summary>
    bool CutWord(int at, float room)
    {
        var piece = pieces[at];
        var length = LettersIn(piece, room);
        if (length == 0 || length == piece.End - piece.Start) return false;
        isCut = true;
        pieces[at] = Make(piece.Start, piece.Start + length, piece.Look, PieceKind.Word, piece.MayStartLine);
        pieces.Insert(at + 1, Make(piece.Start + length, piece.End, piece.Look, PieceKind.Word, true));
        return true;
    }

    /// <summary>How many characters of a word fit, without taking one from its accents.</summary>
    int LettersIn(in Piece piece, float room)
    {
        var letters = text.AsSpan(piece.Start, piece.End - piece.Start);
        for (var at = 0; at < letters.Length;)
        {
            var next = at + StringInfo.GetNextTextElementLength(letters[at..]);
            if (piece.Word.WidthTo(next) * LookOf(piece).Size + next * shape.Tracking > room) return at;
            at = next;
        }
        return letters.Length;
    }

    /// <summary>From the start of a line to a character of it, for a text that is read to the right.</summary>
    public float WidthTo(int line, int character)
    {
        var width = 0f;
        foreach (var piece in PiecesOf(lines[line]))
        {
            if (piece.Start >= character) break;
            var count = character - piece.Start;
            width += character >= piece.End ? piece.Width : piece.Word.WidthTo(count) * LookOf(piece).Size + count * shape.Tracking;
        }
        return width;
    }

    // ---- sizes

    float Width
    {
        get
        {
            var widest = 0f;
            foreach (var line in lines) widest = Math.Max(widest, line.Width);
            return widest;
        }
    }

    float Tall
    {
        get
        {
            var tall = 0f;
            foreach (var line in lines) tall += line.Tall;
            return tall;
        }
    }

    /// <summary>What the text takes at a size in a room of this width.</summary>
    public Vector2 Measure(float size, float linePerSize, float width)
    {
        Break(width / size, cutWords: true);
        return new Vector2(Width, Tall * linePerSize) * size;
    }

    /// <summary>The largest size between the two that fits, in steps of half a unit.</summary>
    public float Fit(Vector2 space, float least, float most, float linePerSize, bool wrap)
    {
        if (Fits(most)) return most;
        var (low, high) = ((int)MathF.Ceiling(least * 2), (int)MathF.Ceiling(most * 2) - 1);
        while (low < high)
        {
            var middle = (low + high + 1) / 2;
            if (Fits(middle / 2f)) low = middle;
            else high = middle - 1;
        }
        return low / 2f;

        bool Fits(float size)
        {
            Break(wrap ? space.X / size : float.PositiveInfinity, cutWords: false);
            return Width * size <= space.X + Slack * size && HeightOf(lines.Count, linePerSize) * size <= space.Y + Slack * size;
        }
    }

    float HeightOf(int count, float linePerSize)
    {
        var tall = 0f;
        for (var i = 0; i < count; i++) tall += lines[i].Tall;
        return (tall - lines[count - 1].Tall) * linePerSize + lines[count - 1].Tall * (Face.Ascent + Face.Descent) * LetterShare;
    }

    /// <summary>Leaves out what doesn't fit and says so with three dots.</summary>
    public void Shorten(Vector2 room, float linePerSize)
    {
        var keep = lines.Count;
        while (keep > 1 && HeightOf(keep, linePerSize) > room.Y + Slack) keep--;
        for (var i = 0; i < keep; i++)
            if (lines[i].Width > room.X + Slack) keep = i + 1;
        var last = lines[keep - 1];
        if (keep == lines.Count && last.Width <= room.X + Slack) return;
        isCut = true;
        lines.RemoveRange(keep - 1, lines.Count - keep + 1);
        var (at, look) = (last.From, pieces[last.From].Look);
        var dots = looks[look].Face.Shape("…");
        var left = room.X - WidthOf(dots, look);
        while (at < last.To && pieces[at].Width <= left) left -= pieces[at++].Width;
        if (at < last.To && pieces[at].Kind == PieceKind.Word && LettersIn(pieces[at], left) is > 0 and var length)
        {
            var word = pieces[at];
            pieces[at++] = Make(word.Start, word.Start + length, word.Look, PieceKind.Word, word.MayStartLine);
        }
        while (at > last.From && pieces[at - 1].Kind == PieceKind.Blank) at--;
        pieces.RemoveRange(at, pieces.Count - at);
        pieces.Add(new Piece(dots, text.Length, text.Length, look, WidthOf(dots, look), PieceKind.Word, false));
        End(last.From, pieces.Count);
    }
}
