namespace Hollix;

/// <summary>From characters of a laid-out text to places, and back. Places are for a size of 1, seen from the line's beginning.</summary>
static class CaretPlaces
{
    /// <summary>Where the caret stands last in a line. Where it goes on in the next one, the end is the beginning there.</summary>
    public static int EndOf(this TextLayout layout, int line) =>
        line + 1 < layout.Lines.Length ? layout.Lines[line + 1].Start - 1 : layout.Text.Length;

    public static int LineOf(this TextLayout layout, int character)
    {
        for (var line = layout.Lines.Length - 1; line > 0; line--)
            if (layout.Lines[line].Start <= character) return line;
        return 0;
    }

    public static float PlaceOf(this TextLayout layout, int line, int character)
    {
        var x = 0f;
        foreach (var piece in layout.SeenPiecesOf(layout.Lines[line]))
        {
            if (character >= piece.Start && character < piece.End) return x + piece.Word.Stops[character - piece.Start];
            x += piece.Width;
        }
        return x;
    }

    /// <summary>The character before which the caret stands when somebody points there.</summary>
    public static int CharacterAt(this TextLayout layout, int line, float x)
    {
        var (best, least) = (layout.EndOf(line), float.MaxValue);
        for (var i = layout.Lines[line].Start; i <= layout.EndOf(line); i++)
            if (MathF.Abs(layout.PlaceOf(line, i) - x) is var far && far < least) (best, least) = (i, far);
        return best;
    }
}
