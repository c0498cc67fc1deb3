namespace Hollix;

using System.Text.Json;

/// <summary>
/// All pictures of the game by id. A drawing below a feature's Art folder is known by its file name, and always as
/// "Feature/name"; sprites.json beside the drawings gives the ids that the game's tables use.
/// </summary>
public static class Sprites
{
    /// <summary>Its names are the interface's own; a drawing of another feature with the same name needs its longer one.</summary>
    const string First = "Interface";
    public const string Missing = "missing";

    static readonly Lock door = new();
    static readonly Dictionary<string, string> files = [];
    static readonly Dictionary<string, (SpriteRule Rule, string Feature)> named = [];
    static readonly List<(SpriteRule Rule, string Feature)> patterns = [];
    static readonly Dictionary<string, Artwork> drawings = [];
    static readonly Dictionary<string, Artwork> made = [];
    static readonly Dictionary<string, Sprite> loaded = [];
    static readonly HashSet<string> missed = [];

    /// <summary>Those that are written out; patterns know more.</summary>
    public static IEnumerable<string> Ids => files.Keys.Concat(named.Keys).Concat(made.Keys);
    /// <summary>Every drawing, once.</summary>
    public static IEnumerable<string> Files => files.Values.Distinct();

    /// <summary>Begins anew. From then on pictures can be added, also while the drawings are still looked for.</summary>
    public static void Clear()
    {
        lock (door)
        {
            files.Clear();
            named.Clear();
            patterns.Clear();
            drawings.Clear();
            made.Clear();
            loaded.Clear();
            missed.Clear();
            SpriteMemory.Clear();
        }
    }

    /// <summary>Knows the drawings of a content folder and nothing else.</summary>
    public static void Index(string contentFolder)
    {
        Clear();
        Read(contentFolder);
    }

    /// <summary>Finds the drawings of every feature below the content folder. Mistakes are logged with their file.</summary>
    public static void Read(string contentFolder)
    {
        lock (door)
        {
            foreach (var folder in Directory.GetDirectories(contentFolder).OrderBy(f => Path.GetFileName(f) != First).ThenBy(f => f, StringComparer.Ordinal))
            {
                var art = Path.Combine(folder, "Art");
                if (Directory.Exists(art)) IndexFolder(Path.GetFileName(folder), art);
            }
            foreach (var id in named.Keys.Where(id => LeadsTo(id, id, [])).ToArray())
            {
                Log.Error($"[Sprites] '{id}' is made of itself.");
                named.Remove(id);
            }
        }
    }

    static void IndexFolder(string feature, string art)
    {
        foreach (var file in Directory.EnumerateFiles(art, "*.svg", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            files.TryAdd(name, file);
            files.TryAdd($"{feature}/{name}", file);
        }
        var names = Path.Combine(art, "sprites.json");
        if (!File.Exists(names)) return;
        try
        {
            var options = new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
            using var json = JsonDocument.Parse(File.ReadAllText(names), options);
            foreach (var entry in json.RootElement.EnumerateObject())
            {
                var rule = new SpriteRule(entry.Name, entry.Value.Clone());
                if (rule.IsPattern) patterns.Add((rule, feature));
                else if (!named.TryAdd(rule.Id, (rule, feature))) Log.Error($"[Sprites] {names}: '{rule.Id}' is there already.");
            }
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException or KeyNotFoundException)
        {
            Log.Error($"[Sprites] {names}: {error.Message}");
        }
    }

    /// <summary>A picture that the program makes itself; rules can build on it.</summary>
    internal static void Add(string id, Artwork art)
    {
        lock (door) made[id] = art;
    }

    static bool LeadsTo(string from, string id, HashSet<string> seen) => named.TryGetValue(from, out var own) && seen.Add(from)
        && Local(own.Rule.PartsOf(from)!, own.Feature).Any(part => part == id || LeadsTo(part, id, seen));

    /// <summary>Makes the pictures of an atlas known by their names. What is known already stays.</summary>
    public static void Add(SpriteAtlas atlas)
    {
        lock (door)
            foreach (var sprite in atlas.Sprites)
            {
                if (IsThere(sprite.Name)) Log.Info($"Duplicate sprite name: {sprite.Name}");
                else loaded[sprite.Name] = sprite;
            }
    }

    /// <summary>Ids without a drawing, and drawings that can't be read.</summary>
    public static IEnumerable<string> Mistakes()
    {
        List<string> mistakes;
        lock (door) mistakes = [.. named.Where(own => !IsThere(own.Key)).Select(own => $"{own.Value.Feature}/Art/sprites.json: \"{own.Key}\" has no drawing")];
        Parallel.ForEach(Files, file =>
        {
            try
            {
                Drawing.Load(file);
            }
            catch (Exception error) when (error is InvalidDataException or FormatException)
            {
                lock (mistakes) mistakes.Add($"{file}: {error.Message}");
            }
        });
        return mistakes;
    }

    public static bool Exists(string id)
    {
        lock (door) return IsThere(id);
    }

    static bool IsThere(string id) => loaded.ContainsKey(id) || (RuleOf(id) is { } found ? found.Parts.All(IsThere) : files.ContainsKey(id) || made.ContainsKey(id));

    /// <summary>An id of a table goes before the drawing of that name, and this before patterns.</summary>
    static (SpriteRule Rule, string[] Parts)? RuleOf(string id)
    {
        if (named.TryGetValue(id, out var own)) return (own.Rule, Local(own.Rule.PartsOf(id)!, own.Feature));
        if (files.ContainsKey(id)) return null;
        foreach (var (rule, feature) in patterns)
            if (rule.PartsOf(id) is { } parts && Local(parts, feature) is var local && local.All(part => IsKnown(part, rule))) return (rule, local);
        return null;
    }

    /// <summary>Another name has to lead to something that is written out; else names could lead round in circles.</summary>
    static bool IsKnown(string part, SpriteRule rule) => rule.IsRename ? files.ContainsKey(part) || named.ContainsKey(part) || made.ContainsKey(part) : IsThere(part);

    /// <summary>A feature's own drawings go before those of others.</summary>
    static string[] Local(string[] parts, string feature)
    {
        for (var i = 0; i < parts.Length; i++)
            if (files.ContainsKey($"{feature}/{parts[i]}")) parts[i] = $"{feature}/{parts[i]}";
        return parts;
    }

    /// <summary>The picture of that id, or the placeholder with a line in the log.</summary>
    public static Sprite? Find(string? id)
    {
        if (string.IsNullOrEmpty(id)) return null;
        lock (door)
        {
            if (loaded.TryGetValue(id, out var sprite)) return sprite;
            if (IsThere(id)) return loaded[id] = new Sprite(id, ArtOf(id));
            if (missed.Add(id)) Log.Warning($"Missing sprite id: {id}");
            return id == Missing ? null : Find(Missing);
        }
    }

    /// <summary>The file name of the drawing behind an id, when it is one.</summary>
    public static string DrawingOf(string id)
    {
        lock (door)
        {
            while (RuleOf(id) is { Rule.IsRename: true } found) id = found.Parts[0];
            return Path.GetFileName(id);
        }
    }

    static Artwork ArtOf(string id)
    {
        if (loaded.TryGetValue(id, out var sprite)) return sprite.Art;
        if (RuleOf(id) is { } found) return found.Rule.Make([.. found.Parts.Select(ArtOf)]);
        if (made.TryGetValue(id, out var own)) return own;
        var file = files[id];
        return drawings.TryGetValue(file, out var art) ? art : drawings[file] = Drawing.Load(file);
    }
}
