namespace Hollix;

/// <summary>Guesses what a misspelt name was meant to be.</summary>
static class Spelling
{
    public static string Hint(string wrong, IEnumerable<string> right)
    {
        var (best, least) = ("", wrong.Length < 4 ? 2 : Math.Max(2, wrong.Length / 3) + 1);
        foreach (var name in right)
            if (Math.Abs(name.Length - wrong.Length) < least && Distance(wrong.ToLowerInvariant(), name.ToLowerInvariant()) is var distance && distance < least)
                (best, least) = (name, distance);
        return best.Length > 0 ? $" Did you mean '{best}'?" : "";
    }

    /// <summary>How many letters have to be added, left out or changed.</summary>
    static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return row[^1];
    }
}
