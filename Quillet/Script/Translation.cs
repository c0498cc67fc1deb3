namespace Quillet;

/// <summary>The texts of a story in another language: pairs of a text as it stands in the script and, below it, "= " and the translation.</summary>
public static class Translation
{
    public static IReadOnlyDictionary<string, string> Read(string name, string text, out List<ScriptMistake> mistakes)
    {
        var (texts, source, number) = (new Dictionary<string, string>(), "", 0);
        mistakes = [];
        foreach (var line in text.Split('\n').Select(l => l.Trim()))
        {
            number++;
            if (line.Length == 0) continue;
            var isTranslation = line.StartsWith("= ", StringComparison.Ordinal);
            if (isTranslation != (source.Length > 0)) mistakes.Add(new ScriptMistake(name, number, $"not a pair of a text and its translation: {line}"));
            else if (isTranslation) texts[source] = line[2..];
            source = isTranslation ? "" : line;
        }
        return texts;
    }
}
