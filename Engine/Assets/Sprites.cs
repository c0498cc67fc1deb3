namespace Hollix;

using System.Text.Json;

/// <summary>
/// All pictures of the game by id. Every drawing below a feature's Art folder has its file name as id; sprites.json beside
/// the drawings gives further ids: {"Gold": "gold"}.
/// </summary>
public static class Sprites
{
    static readonly Dictionary<string, string> files = [];
    static readonly Dictionary<string, Sprite> loaded = [];
    static readonly HashSet<string> missed = [];

    public const string Missing = "missing";

    public static IEnumerable<string> Ids => files.Keys;

    /// <summary>Finds the drawings of every feature below the content folder.</summary>
    public static void Index(string contentFolder)
    {
        lock (loaded)
        {
            files.Clear();
            loaded.Clear();
            missed.Clear();
            foreach (var art in Directory.GetDirectories(contentFolder).Select(f => Path.Combine(f, "Art")).Where(Directory.Exists).Order())
                IndexFolder(art);
        }
    }

    static void IndexFolder(string art)
    {
        foreach (var file in Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories).Order())
            files.TryAdd(Path.GetFileNameWithoutExtension(file), file);
        var names = Path.Combine(art, "sprites.json");
        if (!File.Exists(names)) return;
        using var json = JsonDocument.Parse(
            File.ReadAllText(names), new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        foreach (var entry in json.RootElement.EnumerateObject())
        {
            var file = Path.Combine(art, entry.Value.GetString() + ".svg");
            if (File.Exists(file)) files[entry.Name] = file;
            else Log.Error($"[Sprites] {names}: '{entry.Name}' names a drawing that isn't there: {entry.Value}");
        }
    }

    public static bool Exists(string id) => files.ContainsKey(id);

    /// <summary>The picture of that id, or the placeholder with a line in the log.</summary>
    public static Sprite? Find(string? id)
    {
        if (string.IsNullOrEmpty(id)) return null;
        lock (loaded)
        {
            if (loaded.TryGetValue(id, out var sprite)) return sprite;
            if (files.TryGetValue(id, out var file)) return loaded[id] = new Sprite(id, Drawing.Load(file));
            if (missed.Add(id)) Log.Warning($"Missing sprite id: {id}");
            return id == Missing ? null : Find(Missing);
        }
    }

    /// <summary>Every drawing, once.</summary>
    public static IEnumerable<string> Files => files.Values.Distinct();
}
