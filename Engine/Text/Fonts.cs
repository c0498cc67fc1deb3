namespace Hollix;

using SkiaSharp;

/// <summary>The fonts that come with the game, by name, and what the computer has for characters they lack.</summary>
public static class Fonts
{
    const string DefaultName = "OpenSans";

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "Fonts");
    static readonly Dictionary<string, Font> known = Directory.Exists(folder)
        ? Directory.GetFiles(folder, "*.ttf").Select(f => Path.GetFileNameWithoutExtension(f).Split('-')[0]).Distinct().ToDictionary(n => n, n => new Font(n, folder))
        : [];
    static readonly Dictionary<(int, bool), FontFace?> fallbacks = [];
    static readonly Dictionary<(string Family, bool Bold), FontFace> ofComputer = [];

    public static Font Default => Find(DefaultName) ?? throw new FileNotFoundException($"The fonts are missing from {folder}.");

    /// <summary>Reads what the first label will need. The first font of a program takes long; this may run beside other work.</summary>
    public static void Prepare()
    {
        foreach (var weight in (int[])[400, 600, 700, 800]) Default.Face(weight, italic: false);
    }

    public static Font? Find(string name) => known.GetValueOrDefault(name);

    internal static FontFace? FallbackFor(int character, bool bold)
    {
        if (fallbacks.TryGetValue((character, bold), out var face)) return face;
        // One font has most letters of a script: asking the computer takes long.
        foreach (var (name, opened) in ofComputer)
            if (name.Bold == bold && opened.Has(character)) return fallbacks[(character, bold)] = opened;
        var style = bold ? SKFontStyle.Bold : SKFontStyle.Normal;
        var typeface = SKFontManager.Default.MatchCharacter(null, style, null, character) ?? Search(character, style);
        if (typeface != null) ofComputer[(typeface.FamilyName, bold)] = face = new FontFace(typeface);
        return fallbacks[(character, bold)] = face;
    }

    /// <summary>Some systems can't be asked for a character, only for their fonts. The plainest ones come first.</summary>
    static SKTypeface? Search(int character, SKFontStyle style)
    {
        var fonts = SKFontManager.Default;
        foreach (var family in fonts.FontFamilies.OrderBy(n => n.Contains("Mono") || n.Contains("Serif")).ThenBy(n => !n.Contains("Sans")))
            if (fonts.MatchFamily(family, style) is { } typeface)
            {
                using (var font = typeface.ToFont())
                    if (font.ContainsGlyph(character)) return typeface;
                typeface.Dispose();
            }
        return null;
    }
}
