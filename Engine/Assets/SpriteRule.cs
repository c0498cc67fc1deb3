namespace Hollix;

using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;

/// <summary>
/// One line of a sprites.json: an id and what it shows, made of other ids. Words in braces stand for any text,
/// "{kind}_Stage {n}"; on the right side they can be written like file names, "{kind:file}-{n}" ("Weapon Rack" is "weapon-rack").
/// </summary>
sealed partial class SpriteRule
{
    readonly Regex? pattern;
    readonly JsonElement shown;
    readonly JsonElement[] parts;

    public SpriteRule(string id, JsonElement shown)
    {
        (Id, this.shown) = (id, shown);
        if (id.Contains('{')) pattern = new Regex($"^{Word().Replace(Regex.Escape(id), "(?<$1>.+?)")}$", RegexOptions.CultureInvariant);
        parts = shown.ValueKind == JsonValueKind.String ? [shown]
            : shown.TryGetProperty("silhouette", out var part) || shown.TryGetProperty("outline", out part) ? [part]
            : shown.TryGetProperty("layers", out var layers) ? [.. layers.EnumerateArray().Select(l => l.ValueKind == JsonValueKind.String ? l : l.GetProperty("id"))]
            : throw new FormatException($"'{id}' is none of an id, a silhouette, an outline and layers.");
    }

    public string Id { get; }
    public bool IsPattern => pattern != null;
    /// <summary>Only another name for one picture.</summary>
    public bool IsRename => shown.ValueKind == JsonValueKind.String;

    [GeneratedRegex(@"\\\{(\w+)\}")]
    private static partial Regex Word();

    [GeneratedRegex(@"\{(?<word>\w+)(?<file>:file)?\}")]
    private static partial Regex Use();

    [GeneratedRegex(@"(?<=[a-z0-9])(?=[A-Z])|[^A-Za-z0-9]+")]
    private static partial Regex Gap();

    /// <summary>The ids it is made of when it is asked for this one; none when it doesn't know it.</summary>
    public string[]? PartsOf(string id)
    {
        if (pattern == null) return [.. parts.Select(p => p.GetString()!)];
        if (pattern.Match(id) is not { Success: true } match) return null;
        return [.. parts.Select(part => Use().Replace(part.GetString()!, use =>
        {
            var word = match.Groups[use.Groups["word"].Value].Value;
            return use.Groups["file"].Success ? Gap().Replace(word, "-").Trim('-').ToLowerInvariant() : word;
        }))];
    }

    public Artwork Make(Artwork[] of)
    {
        if (shown.ValueKind == JsonValueKind.String) return of[0];
        if (shown.TryGetProperty("silhouette", out _)) return new Silhouette(of[0], Color.Parse(Get("color")?.GetString() ?? "black"));
        if (shown.TryGetProperty("outline", out _)) return new OutlineArt(of[0], Get("width")?.GetSingle() ?? 5);
        var layers = shown.GetProperty("layers");
        return new LayeredArt([.. of.Select((art, i) => (art, PlaceOf(layers[i], art)))], Get("inside") != null);
    }

    JsonElement? Get(string name) => shown.TryGetProperty(name, out var value) ? value : null;

    static SKRect PlaceOf(JsonElement layer, Artwork art)
    {
        if (layer.ValueKind == JsonValueKind.String || !layer.TryGetProperty("at", out var at)) return SKRect.Create(art.Size.X, art.Size.Y);
        var n = at.GetString()!.Split(' ').Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return SKRect.Create(n[0], n[1], n[2], n[3]);
    }
}
