namespace Hollix;

using System.Text;
using System.Text.Json;

public enum FigureKind { Portrait, MapFront, MapRear }

/// <summary>
/// Puts people together from parts: a row of people.json says which body, head, hair and clothes, and in which colours. A new
/// person is a new row.
/// </summary>
public static class People
{
    static readonly Dictionary<(string, FigureKind), FigureModel> made = [];
    static JsonElement data;
    static string folder = "";

    public static void Index(string partsFolder)
    {
        folder = partsFolder;
        lock (made) made.Clear();
        using var json = JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "people.json")));
        data = json.RootElement.Clone();
    }

    public static IEnumerable<string> Names => data.ValueKind == JsonValueKind.Object ? data.GetProperty("people").EnumerateObject().Select(p => p.Name) : [];
    public static bool Exists(string person) => Names.Contains(person);

    /// <summary>How tall somebody is beside the others; 1 is usual.</summary>
    public static float HeightOf(string person) => data.GetProperty("people").GetProperty(person).GetProperty("height").GetSingle();

    public static FigureModel Get(string person, FigureKind kind)
    {
        lock (made)
        {
            if (made.TryGetValue((person, kind), out var model)) return model;
            var text = Compose(person, kind);
            model = made[(person, kind)] = new FigureModel($"{person} {kind}", text);
            Drawing.MarkReady(Encoding.UTF8.GetBytes(text));
            return model;
        }
    }

    /// <summary>All pieces were read once on this computer.</summary>
    public static bool IsReady(string person, FigureKind kind) => Drawing.IsMarkedReady(Encoding.UTF8.GetBytes(Compose(person, kind)));

    public static string Compose(string person, FigureKind kind)
    {
        var row = data.GetProperty("people").GetProperty(person);
        string Of(string part) => row.GetProperty(part).GetString()!;
        var accessories = row.GetProperty("accessories").EnumerateArray().Select(a => a.GetString()!).ToArray();
        var layers = data.GetProperty("accessoryLayers");
        string On(string layer, string end) => string.Concat(accessories
            .Where(a => layers.GetProperty(a).GetString() == layer).Select(a => Inner($"{(kind == FigureKind.Portrait ? "portrait" : "map")}/accessories/{a}{end}")));
        var body = data.GetProperty("bodies").GetProperty(Of("body"));
        string text;
        if (kind == FigureKind.Portrait)
            text = Whole($"portrait/outfits/{Of("outfit")}")
                .Replace("<!--hair-back-->", Inner($"portrait/hair/{Of("hair")}-back"))
                .Replace("<!--neck-->", Inner($"portrait/bodies/{Of("body")}"))
                .Replace("<!--head-->", Inner($"portrait/heads/{Of("head")}") + On("face", "") + Inner($"portrait/hair/{Of("hair")}-front") + On("top", ""))
                .Replace("{build}", body.GetProperty("build").GetString()).Replace("{tilt}", row.GetProperty("tilt").GetRawText());
        else
        {
            var side = kind == FigureKind.MapFront ? "front" : "rear";
            var head = kind == FigureKind.MapFront ? Of("mapHead") : "rear";
            text = Whole($"map/outfits/{Of("outfit")}-{side}")
                .Replace("<!--hair-back-->", kind == FigureKind.MapFront ? Inner($"map/hair/{Of("hair")}-back") : "")
                .Replace("<!--head-->", Inner($"map/heads/{head}") + On("face", "-" + side) + Inner($"map/hair/{Of("hair")}-{side}") + On("top", "-" + side))
                .Replace("{build}", body.GetProperty("mapBuild").GetString()).Replace("{tilt}", "0");
        }
        foreach (var colour in row.GetProperty("colours").EnumerateObject()) text = text.Replace($"{{{colour.Name}}}", colour.Value.GetString());
        foreach (var colour in data.GetProperty("common").EnumerateObject()) text = text.Replace($"{{{colour.Name}}}", colour.Value.GetString());
        return text;
    }

    static string Whole(string part)
    {
        var file = Path.Combine(folder, part + ".svg");
        return File.Exists(file) ? File.ReadAllText(file) : "";
    }

    static string Inner(string part)
    {
        var text = Whole(part);
        return text.Length == 0 ? "" : text[(text.IndexOf('>') + 1)..text.LastIndexOf("</svg>", StringComparison.Ordinal)];
    }
}
