namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>The text inside an input field: laid out, scrolled so that the caret is seen, and drawn.</summary>
sealed class FieldText : IDisposable
{
    const float CaretWidth = 2;

    readonly TextLayout layout = new();
    readonly PlacedText placed = new();
    (string Text, TextStyle Style, float Width) known;
    SKRect room;
    Vector2 scroll;

    float Size => known.Style.Size;
    float Line => known.Style.Line;

    /// <param name="place">Where lines are seen, from the field's upper left corner.</param>
    /// <param name="wraps">Several lines; else the one line is pushed to the side.</param>
    public void Put(string text, TextStyle style, SKRect place, bool wraps, int caret)
    {
        room = place;
        if (known != (text, style, room.Width))
        {
            known = (text, style, room.Width);
            layout.Read(text, new TextShape(false, Fonts.Default, style.Weight, false, style.Size, 0));
            layout.Break(wraps ? room.Width / Size : float.PositiveInfinity, cutWords: true);
            placed.Place(layout, Vector2.Zero, Size, Line, TextAlign.Left, TextVertical.Top);
        }
        var (at, space) = (PlaceOf(caret), new Vector2(room.Width - CaretWidth, room.Height - Line));
        var all = new Vector2(wraps ? 0 : PlaceOf(text.Length).X, (layout.Lines.Length - 1) * Line);
        scroll = Vector2.Clamp(scroll, at - space, at);
        scroll = Vector2.Clamp(scroll, Vector2.Zero, Vector2.Max(Vector2.Zero, all - space));
    }

    /// <summary>The upper end of the caret, before scrolling.</summary>
    Vector2 PlaceOf(int character)
    {
        var line = layout.LineOf(character);
        return new Vector2(layout.PlaceOf(line, character) * Size, line * Line);
    }

    public int CharacterAt(Vector2 point)
    {
        var inText = point - new Vector2(room.Left, room.Top) + scroll;
        return layout.CharacterAt(Math.Clamp((int)MathF.Floor(inText.Y / Line), 0, layout.Lines.Length - 1), inText.X / Size);
    }

    /// <summary>The same place some lines further down; none beyond the first and the last.</summary>
    public int? LineStep(int character, int lines)
    {
        var line = layout.LineOf(character) + lines;
        return line < 0 || line >= layout.Lines.Length ? null : layout.CharacterAt(line, PlaceOf(character).X / Size);
    }

    public (int Start, int End) LineAround(int character)
    {
        var line = layout.LineOf(character);
        return (layout.Lines[line].Start, layout.EndOf(line));
    }

    /// <summary>Calls back with the part of each line that lies between two characters.</summary>
    void EachLine(int from, int to, Action<SKRect> action)
    {
        for (var line = layout.LineOf(from); line <= layout.LineOf(to); line++)
        {
            var (left, right) = (PlaceIn(line, Math.Max(from, layout.Lines[line].Start)), PlaceIn(line, Math.Min(to, layout.EndOf(line))));
            action(new SKRect(Math.Min(left, right), line * Line, Math.Max(left, right), (line + 1) * Line));
        }
    }

    float PlaceIn(int line, int character) => layout.PlaceOf(line, character) * Size;

    public void Draw(Painter painter, Color ink, in Marks marks)
    {
        var field = painter.Matrix;
        painter.Save();
        painter.Clip(SKRect.Inflate(room, CaretWidth, 0));
        painter.Matrix = field.PreConcat(SKMatrix.CreateTranslation(room.Left - scroll.X, room.Top - scroll.Y));
        using var paint = painter.TextPaint(marks.Selected);
        if (marks.To > marks.From) EachLine(marks.From, marks.To, part => painter.Canvas.DrawRect(part, paint));
        placed.Draw(painter, ink, null, null);
        paint.Color = painter.Faded(ink);
        if (marks.ComposedTo > marks.ComposedFrom)
            EachLine(marks.ComposedFrom, marks.ComposedTo, part => painter.Canvas.DrawRect(part.Left, part.Bottom - Line / 6, part.Width, 1.5f, paint));
        if (marks.Caret is { } caret)
        {
            var (at, high) = (PlaceOf(caret), Size * 1.15f);
            painter.Canvas.DrawRect(at.X - CaretWidth, at.Y + (Line - high) / 2, CaretWidth, high, paint);
        }
        painter.Matrix = field;
        painter.Restore();
    }

    /// <summary>What is shown besides the letters.</summary>
    public readonly record struct Marks(Color Selected, int From, int To, int ComposedFrom, int ComposedTo, int? Caret);

    public void Dispose() => placed.Dispose();
}
