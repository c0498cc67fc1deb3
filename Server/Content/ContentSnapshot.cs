namespace CopperKettle.Backend;

using System.Text;
using System.Text.Json;

/// <summary>All readable content as it stands at one moment.</summary>
public sealed class ContentSnapshot
{
    const string FallbackLanguage = "en";
    /// <summary>What is paid for or earned there arrives by itself, however late. That takes the old rows.</summary>
    static readonly string[] paysLate = ["Offers", "GameEvent", "TappingEvent", "DateEvent", "DailyLoginRewards"];

    readonly SortedDictionary<string, ContentTable> tables = new(StringComparer.Ordinal);
    readonly SortedDictionary<string, SortedDictionary<string, ContentText>> texts = new(StringComparer.Ordinal);
    readonly List<ContentProblem> problems = [];
    readonly DateTime[] owed;
    readonly Lazy<string> bundle;

    /// <summary>By the path that the game knows, such as "Quest/Quest.json".</summary>
    public IReadOnlyDictionary<string, ContentTable> Tables => tables;

    /// <summary>By language, then by key.</summary>
    public IReadOnlyDictionary<string, SortedDictionary<string, ContentText>> Texts => texts;

    public IReadOnlyList<ContentProblem> Problems => problems;

    /// <summary>All tables in one text, as the game downloads them.</summary>
    public string Bundle => bundle.Value;

    /// <param name="owed">When something was paid for or earned that hasn't arrived. The rows of then stay until it has.</param>
    public ContentSnapshot(string folder, DateTime now, params DateTime[] owed)
    {
        this.owed = owed;
        bundle = new(Pack);
        foreach (var file in Files(folder)) Add(file, Path.GetRelativePath(folder, file).Replace('\\', '/'), now);
    }

    /// <summary>The tables and texts of all features, in a fixed order.</summary>
    internal static IEnumerable<string> Files(string folder) => !Directory.Exists(folder) ? [] :
        from feature in Directory.GetDirectories(folder).Order(StringComparer.Ordinal)
        from kind in new[] { "Tables", "Texts" }
        let place = Path.Combine(feature, kind)
        where Directory.Exists(place)
        from file in Directory.GetFiles(place, "*.json").Order(StringComparer.Ordinal)
        select file;

    /// <summary>Whatever is wrong with one file, the others count.</summary>
    void Add(string path, string file, DateTime now)
    {
        try
        {
            var source = SourceLines.Read(path);
            var parts = file.Split('/');
            var table = $"{parts[0]}/{parts[2]}";
            if (parts[1] == "Tables") tables[table] = TableReader.Read(table, file, source, paysLate.Contains(parts[0]) ? [now, .. owed] : [now]);
            else AddTexts(Path.GetFileNameWithoutExtension(file), file, source, now);
        }
        catch (Exception error)
        {
            problems.Add(new(file, (int)((error as JsonException)?.LineNumber + 1 ?? 1), error.Message.Split(" LineNumber:")[0]));
        }
    }

    void AddTexts(string language, string file, ReadOnlySpan<byte> source, DateTime now)
    {
        var more = TextFileReader.Read(file, language, source, now);
        var all = texts.TryGetValue(language, out var known) ? known : texts[language] = new(StringComparer.Ordinal);
        foreach (var (key, text) in more)
            if (!all.TryAdd(key, text))
                problems.Add(new(text.File, text.Line, $"\"{key}\" is also in {all[key].File}:{all[key].Line}, which counts"));
    }

    /// <summary>A language's text table. What isn't translated yet reads in English, not as a bare key.</summary>
    public string? Localization(string language)
    {
        if (!texts.TryGetValue(language, out var own)) return null;
        var rows = own.Select(text => (text.Key, text.Value.Value));
        if (language != FallbackLanguage && texts.TryGetValue(FallbackLanguage, out var fallback))
            rows = rows.Concat(from text in fallback where !own.ContainsKey(text.Key) select (text.Key, text.Value.Value));
        return $$"""{"repository":[{{string.Join(',', rows.Select(row => $$"""{"id":{{JsonFields.Quote(row.Key)}},"value":{{JsonFields.Quote(row.Value)}}}"""))}}]}""";
    }

    string Pack() => Convert.ToBase64String(Packed.From(Encoding.UTF8.GetBytes(
        string.Join('¦', tables.Values.Select(table => $"{table.Path}‡{table.Json}")))));

    /// <summary>A row that the server itself goes by.</summary>
    internal JsonElement? Row(ContentTable table, string id)
    {
        using var json = JsonDocument.Parse(table.Json);
        foreach (var row in json.RootElement.GetProperty("repository").EnumerateArray())
            if (row.ValueKind == JsonValueKind.Object && row.TryGetProperty("id", out var known) && known.ValueEquals(id)) return row.Clone();
        return null;
    }
}
