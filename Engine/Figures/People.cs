namespace Hollix;

using System.Numerics;
using System.Text;
using System.Text.Json;

/// <summary>Someone who can be drawn: which parts, in which colours.</summary>
public sealed record Person(string Name, int Age, float Height)
{
    internal JsonElement Row { get; init; }
    /// <summary>Long skirts hide the legs, which take smaller steps below them.</summary>
    internal bool HasLongSkirt { get; init; }
    internal float ToolArm { get; init; }
    /// <summary>Where the portrait shows what she works with.</summary>
    public Vector2 Tool { get; init; }
}

public enum FigureKind { Portrait, MapFront, MapRear }

/// <summary>
/// Everybody in people.json; a name is also the sprite id of that person's head, with "_Bust" of the upper body.
/// A figure is put together from its parts by replacing text.
/// </summary>
public static class People
{
    static readonly Dictionary<string, Person> people = new(StringComparer.OrdinalIgnoreCase);
    static string folder = "";
    static JsonElement root;

    public static IEnumerable<Person> All => people.Values;

    public static void Index(string partsFolder)
    {
        people.Clear();
        FigureArt.Forget();
        folder = partsFolder;
        FigureMotions.Index(Path.Combine(folder, "motions.json"));
        var file = Path.Combine(folder, "people.json");
        if (!File.Exists(file)) return;
        var text = File.ReadAllText(file);
        using var json = JsonDocument.Parse(text, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        root = json.RootElement.Clone();
        foreach (var entry in root.GetProperty("people").EnumerateObject())
            try
            {
                Add(entry.Name, entry.Value);
            }
            catch (Exception error) when (error is KeyNotFoundException or InvalidOperationException)
            {
                throw new InvalidDataException($"{file}({Json.LineOf(text, entry.ToString())}): {entry.Name} lacks something, or wears what there isn't.", error);
            }
    }

    static void Add(string name, JsonElement row)
    {
        string Text(string part) => row.GetProperty(part).GetString()!;
        var person = people[name] = new Person(name, row.GetProperty("age").GetInt32(), row.GetProperty("height").GetSingle())
        {
            Row = row,
            HasLongSkirt = root.GetProperty("longSkirts").EnumerateArray().Any(skirt => skirt.ValueEquals(Text("outfit"))),
            ToolArm = FigureMotions.ToolArm(Text("outfit")),
            Tool = PlaceOf(root.GetProperty("tools").GetProperty(Text("outfit"))),
        };
        Sprites.Add(name, FigureIcon.Head(person));
        Sprites.Add(name + "_Bust", FigureIcon.Bust(person));
    }

    static Vector2 PlaceOf(JsonElement place) => new(place[0].GetSingle(), place[1].GetSingle());

    public static bool Exists(string name) => people.ContainsKey(name);
    public static Person? Find(string name) => people.GetValueOrDefault(name);

    /// <summary>The whole drawing, colours filled in.</summary>
    public static string Compose(Person person, FigureKind kind)
    {
        var row = person.Row;
        string Of(string name) => row.GetProperty(name).GetString()!;
        var body = root.GetProperty("bodies").GetProperty(Of("body"));
        var hair = Of("hair");
        string text;
        if (kind == FigureKind.Portrait)
        {
            text = File.ReadAllText(Path.Combine(folder, "portrait", "outfits", Of("outfit") + ".svg"))
                .Replace("<!--hair-back-->", Inner($"portrait/hair/{hair}-back"))
                .Replace("<!--neck-->", Inner($"portrait/bodies/{Of("body")}"))
                .Replace("<!--head-->", Inner($"portrait/heads/{Of("head")}") + Worn(row, "face", "portrait/accessories/", "")
                    + Inner($"portrait/hair/{hair}-front") + Worn(row, "top", "portrait/accessories/", ""))
                .Replace("{build}", body.GetProperty("build").GetString());
        }
        else
        {
            var end = kind == FigureKind.MapFront ? "-front" : "-rear";
            text = File.ReadAllText(Path.Combine(folder, "map", "outfits", Of("outfit") + end + ".svg"))
                .Replace("<!--hair-back-->", kind == FigureKind.MapFront ? Inner($"map/hair/{hair}-back") : "")
                .Replace("<!--head-->", Inner(kind == FigureKind.MapFront ? $"map/heads/{Of("mapHead")}" : "map/heads/rear")
                    + Worn(row, "face", "map/accessories/", end) + Inner($"map/hair/{hair}{end}") + Worn(row, "top", "map/accessories/", end))
                .Replace("{build}", body.GetProperty("mapBuild").GetString());
        }
        return Fill(text.Replace("{tilt}", row.GetProperty("tilt").GetRawText()), person);
    }

    static string Worn(JsonElement row, string layer, string place, string end) => string.Concat(row.GetProperty("accessories").EnumerateArray()
        .Select(a => a.GetString()!).Where(a => root.GetProperty("accessoryLayers").GetProperty(a).GetString() == layer).Select(a => Inner(place + a + end)));

    /// <summary>What stands between the outer tags of a part; nothing for a part that isn't drawn.</summary>
    static string Inner(string part)
    {
        var file = Path.Combine(folder, part + ".svg");
        if (!File.Exists(file)) return "";
        var text = File.ReadAllText(file);
        return text[(text.IndexOf('>', text.IndexOf("<svg", StringComparison.Ordinal)) + 1)..text.LastIndexOf("</svg>", StringComparison.Ordinal)];
    }

    /// <summary>Puts the person's colours in the place of their names.</summary>
    static string Fill(string text, Person person)
    {
        var (own, common) = (person.Row.GetProperty("colours"), root.GetProperty("common"));
        var result = new StringBuilder(text.Length);
        var from = 0;
        while (text.IndexOf('{', from) is >= 0 and var open)
        {
            var close = text.IndexOf('}', open);
            var name = text[(open + 1)..close];
            if (!own.TryGetProperty(name, out var colour) && !common.TryGetProperty(name, out colour))
                throw new InvalidDataException($"{person.Name} has no colour '{name}'.");
            result.Append(text, from, open - from).Append(colour.GetString());
            from = close + 1;
        }
        return result.Append(text, from, text.Length - from).ToString();
    }
}
