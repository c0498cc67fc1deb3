namespace CopperKettle.Backend;

/// <summary>What the game downloads: the bundle of its own version, texts, tables that travel alone, and pictures.</summary>
sealed class ContentServer(ContentLibrary library, string folder, string version)
{
    const string Localization = "Localization/Localization_", Json = ".json";

    public Answer Get(string path)
    {
        // Another version's bundle is missing on purpose: its game asks the player to update.
        if (path == $"repository_{version}.data") return Answer.Plain(library.Current.Bundle);
        if (path.StartsWith(Localization, StringComparison.Ordinal) && path.EndsWith(Json, StringComparison.Ordinal) && path.Length > Localization.Length + Json.Length
            && library.Current.Localization(path[Localization.Length..^Json.Length]) is { } texts) return Answer.Json(texts);
        if (path.EndsWith(Json, StringComparison.Ordinal) && library.Current.Tables.TryGetValue(path, out var table)) return Answer.Json(table.Json);
        return Picture(path) ?? throw new Refusal(404, "not found");
    }

    /// <summary>"News/fair.png" is the file News/Pictures/fair.png.</summary>
    Answer? Picture(string path)
    {
        var type = Path.GetExtension(path) switch { ".png" => "image/png", ".jpg" or ".jpeg" => "image/jpeg", _ => null };
        var parts = path.Split('/');
        if (type == null || parts.Length < 2 || parts.Any(part => part is "" or "." or ".." || part.AsSpan().ContainsAny("\\:\0"))) return null;
        var file = Path.Combine([folder, parts[0], "Pictures", .. parts[1..]]);
        return File.Exists(file) ? new(200, type, File.ReadAllBytes(file)) : null;
    }
}
