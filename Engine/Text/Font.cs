namespace Hollix;

using SkiaSharp;

/// <summary>A font with all its weights: the files "Name-Bold.ttf" and so on of a folder, or one file "Name.ttf".</summary>
public sealed class Font
{
    static readonly (string Name, int Weight)[] styles =
        [("Thin", 100), ("Light", 300), ("Regular", 400), ("", 400), ("Medium", 500), ("SemiBold", 600), ("ExtraBold", 800), ("Bold", 700), ("Black", 900)];

    readonly List<(string File, int Weight, bool Italic)> files = [];
    /// <summary>By hundreds of weight, first upright, then slanted.</summary>
    readonly FontFace?[] faces = new FontFace?[20];
    readonly Dictionary<string, FontFace> opened = [];

    public Font(string name, string folder)
    {
        Name = name;
        if (Directory.Exists(folder))
            foreach (var file in Directory.GetFiles(folder, name + "*.ttf"))
                if (StyleOf(Path.GetFileNameWithoutExtension(file)[name.Length..].TrimStart('-')) is { } style)
                    files.Add((file, style.Weight, style.Italic));
        if (files.Count == 0) throw new FileNotFoundException($"The font {name} is missing from {folder}.");
    }

    public string Name { get; }
    /// <summary>How much larger than others its letters are made for the same size.</summary>
    public float FaceScale { get; init; } = 1;

    static (int Weight, bool Italic)? StyleOf(string style)
    {
        var italic = style.EndsWith("Italic", StringComparison.Ordinal);
        if (italic) style = style[..^"Italic".Length];
        foreach (var (name, weight) in styles)
            if (name == style) return (weight, italic);
        return null;
    }

    /// <summary>The face that comes closest.</summary>
    internal FontFace Face(int weight, bool italic)
    {
        ref var known = ref faces[Math.Clamp(weight / 100, 0, 9) + (italic ? 10 : 0)];
        return known ?? (known = Open(weight, italic));
    }

    FontFace Open(int weight, bool italic)
    {
        var (file, _, _) = files.MinBy(f => Math.Abs(f.Weight - weight) + (f.Italic == italic ? 0 : 1000));
        lock (opened)
        {
            if (opened.TryGetValue(file, out var face)) return face;
            return opened[file] = new FontFace(SKTypeface.FromFile(file));
        }
    }

    /// <summary>Whether every character has a picture, here or in what the computer has for those that are missing.</summary>
    public bool CanShow(string text)
    {
        var face = Face(400, italic: false);
        foreach (var character in text.EnumerateRunes())
            if (!System.Text.Rune.IsWhiteSpace(character) && !System.Text.Rune.IsControl(character)
                && !face.Has(character.Value) && Fonts.FallbackFor(character.Value, bold: false) == null) return false;
        return true;
    }

    public override string ToString() => Name;
}
