namespace Hollix;

/// <summary>Puts the words of a line in the order in which they are seen when some are read from right to left.</summary>
static class ReadingOrder
{
    public enum Way : sbyte { Leftward = -1, None, Rightward }

    /// <summary>Which way the first letter of a text is read.</summary>
    public static Way Of(ReadOnlySpan<char> text)
    {
        foreach (var c in text)
        {
            if (IsLeftward(c)) return Way.Leftward;
            if (char.IsLetter(c)) return Way.Rightward;
        }
        return Way.None;
    }

    /// <summary>The game's own words are read rightward, whosever name they begin with.</summary>
    public static Way OfText(string text) => text.Any(c => char.IsLetter(c) && !IsLeftward(c)) ? Way.Rightward : Of(text);

    public static bool IsLeftward(char c) => c is >= '\u0590' and <= '\u08FF' or >= '\uFB1D' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC';

    /// <summary>Numbers and blanks go with their neighbours, or with the text where these differ.</summary>
    public static void Arrange<T>(Span<T> words, Func<T, Way> wayOf, Way ofText)
    {
        if (ofText == Way.None) ofText = Way.Rightward;
        var ways = new Way[words.Length];
        for (var i = 0; i < ways.Length;)
        {
            ways[i] = wayOf(words[i]);
            if (ways[i] != Way.None)
            {
                i++;
                continue;
            }
            var end = i;
            while (end < ways.Length && wayOf(words[end]) == Way.None) end++;
            var (before, after) = (i > 0 ? ways[i - 1] : ofText, end < ways.Length ? wayOf(words[end]) : ofText);
            Array.Fill(ways, before == after ? before : ofText, i, end - i);
            i = end;
        }
        for (var i = 0; i < ways.Length;)
        {
            var end = i + 1;
            while (end < ways.Length && ways[end] == ways[i]) end++;
            if (ways[i] != ofText) words[i..end].Reverse();
            i = end;
        }
        if (ofText == Way.Leftward) words.Reverse();
    }
}
