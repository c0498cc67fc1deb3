namespace Hollix;

using SkiaSharp;

/// <summary>The fonts that come with the game, by weight, and what the computer has for characters they lack.</summary>
public static class Fonts
{
    static readonly Dictionary<string, Font> known = [];
    static readonly Dictionary<int, Font?> fallbacks = [];
    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "Fonts");

    public static Font Default => Get(400);

    public static Font Get(int weight, bool italic = false)
    {
        var style = weight switch { >= 800 => "ExtraBold", >= 700 => "Bold", >= 600 => "SemiBold", >= 500 => "Medium", < 400 => "Light", _ => "" };
        var name = italic ? $"OpenSans-{style}Italic" : $"OpenSans-{(style.Length == 0 ? "Regular" : style)}";
        return Find(name) ?? Find("OpenSans-Regular") ?? throw new FileNotFoundException($"The fonts are missing from {folder}.");
    }

    /// <summary>A font file of the game by its name.</summary>
    public static Font? Find(string name)
    {
        lock (known)
        {
            if (known.TryGetValue(name, out var font)) return font;
            var file = Path.Combine(folder, name + ".ttf");
            return File.Exists(file) ? known[name] = new Font(name, SKTypeface.FromFile(file)) : null;
        }
    }

    internal static Font? FallbackFor(int character)
    {
        lock (known)
        {
            if (fallbacks.TryGetValue(character, out var font)) return font;
            var typeface = SKFontManager.Default.MatchCharacter(character);
            if (typeface == null) return fallbacks[character] = null;
            var name = $"system:{typeface.FamilyName}";
            if (!known.TryGetValue(name, out font)) known[name] = font = new Font(name, typeface);
            return fallbacks[character] = font;
        }
    }
}
