namespace CopperKettle.Backend;

using System.Globalization;
using System.Text;
using System.Text.Json;

/// All readable content as it stands at one moment.
public sealed class ContentSnapshot
{
    const string FallbackLanguage = "en";

    readonly SortedDictionary<string, ContentTable> tables = new(StringComparer.Ordinal);
    readonly SortedDictionary<string, SortedDictionary<string, ContentText>> texts = new(StringComparer.Ordinal);
    readonly List<ContentProblem> problems = [];
    readonly Lazy<string> bundle;

    /// By the path that the game knows, such as "Quest/Quest.json".
    public IReadOnlyDictionary<string, ContentTable> Tables => tables;

    /// By language, then by key.
    public IReadOnlyDictionary<string, SortedDictionary<string, ContentText>> Texts => texts;

    public IReadOnlyList<ContentProblem> Problems => problems;

    /// In platform coins. Free offers aren't sold here.
    internal Dictionary<string, int> OfferPrices { get; } = [];

    internal Dictionary<string, WeeklyEvent> WeeklyEvents { get; } = [];

    /// All tables in one text, as the game downloads them.
    public string Bundle => bundle.Value;

    public ContentSnapshot(string folder, DateTime now)
    {
        bundle = new(Pack);
        foreach (var file in Files(folder)) Guard(folder, file, () => Add(folder, file, now));
        if (tables.TryGetValue("Offers/Offer.json", out var offers)) Guard(folder, offers.File, () => ReadPrices(offers));
        foreach (var table in tables.Values.Where(table => table.Json.Contains("\"rivalScore\""))) Guard(folder, table.File, () => ReadWeeklyEvents(table));
    }

    /// The tables and texts of all features, in a fixed order.
    internal static IEnumerable<string> Files(string folder) => !Directory.Exists(folder) ? [] :
        from feature in Directory.GetDirectories(folder).Order(StringComparer.Ordinal)
        from kind in new[] { "Tables", "Texts" }
        let place = Path.Combine(feature, kind)
        where Directory.Exists(place)
        from file in Directory.GetFiles(place, "*.json").Order(StringComparer.Ordinal)
        select file;

    void Guard(string folder, string file, Action read)
    {
        try
        {
            read();
        }
        catch (Exception error) when (error is JsonException or IOException or InvalidOperationException or FormatException or CultureNotFoundException or OverflowException)
        {
            var line = (error as JsonException)?.LineNumber + 1 ?? 1;
            problems.Add(new(Path.GetRelativePath(folder, Path.Combine(folder, file)), (int)line, error.Message.Split(" LineNumber:")[0]));
        }
    }

    void Add(string folder, string file, DateTime now)
    {
        var parts = Path.GetRelativePath(folder, file).Split(Path.DirectorySeparatorChar);
        var (feature, name, shown) = (parts[0], parts[2], string.Join('/', parts));
        var source = SourceLines.Read(file);
        if (parts[1] == "Tables")
        {
            tables[$"{feature}/{name}"] = TableReader.Read($"{feature}/{name}", shown, source, now);
            return;
        }
        var language = Path.GetFileNameWithoutExtension(name);
        var all = texts.TryGetValue(language, out var known) ? known : texts[language] = new(StringComparer.Ordinal);
        foreach (var (key, text) in TextFileReader.Read(shown, language, source, now))
            if (!all.TryAdd(key, text))
                problems.Add(new(text.File, text.Line, $"\"{key}\" is also in {all[key].File}:{all[key].Line}, which counts"));
    }

    /// A language's text table. What isn't translated yet reads in English, not as a bare key.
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

    void ReadPrices(ContentTable table)
    {
        foreach (var offer in Rows(table))
        {
            var coins = Whole(offer, "vcoinPrice");
            if (coins <= 0) coins = (Whole(offer, "price") * 66 + 50) / 100;
            if (coins > 0) OfferPrices.TryAdd(offer.Text("id"), coins);
        }
    }

    void ReadWeeklyEvents(ContentTable table)
    {
        foreach (var row in Rows(table).Where(row => row.TryGetProperty("rivalScore", out _)))
        {
            var (start, end) = (Moment(row, "start"), Moment(row, "end"));
            WeeklyEvents.TryAdd(row.Text("id"), new(start, end > start ? end : end + TimeSpan.FromDays(7), Whole(row, "rivalScore")));
        }
    }

    /// Since Monday.
    static TimeSpan Moment(JsonElement row, string which) =>
        TimeSpan.FromDays(((int)Enum.Parse<DayOfWeek>(row.Text(which + "Day")) + 6) % 7)
        + TimeSpan.Parse(row.Text(which + "Time"), CultureInfo.InvariantCulture);

    static IEnumerable<JsonElement> Rows(ContentTable table) => JsonDocument.Parse(table.Json).RootElement.GetProperty("repository").EnumerateArray();

    static int Whole(JsonElement row, string name) => row.TryGetProperty(name, out var value) ? value.GetInt32() : 0;
}
