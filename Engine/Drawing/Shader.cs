namespace Hollix;

using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

/// <summary>Draws something like what a shader makes of its material.</summary>
/// <param name="tint">Of the graphic; its opacity is the painter's already.</param>
/// <param name="usual">Draws what would be there without the material.</param>
public delegate void MemoryDrawing(Painter painter, Material material, Color tint, Action<Painter> usual);

/// <summary>
/// A way of computing colours, written in SkSL: Content/&lt;Feature&gt;/Shaders/NAME.sksl; folders below belong to the name
/// ("UI/Glow"). What a shader is given stands at <see cref="Material"/>. Materials that say nothing else have what is written behind a
/// value: <c>uniform float _Spread; // = 0.4</c>
/// </summary>
public sealed partial class Shader
{
    readonly record struct Kind(int Length, bool IsWhole, float[]? Usual);

    static readonly Dictionary<string, string> files = [];
    static readonly Dictionary<string, Shader?> found = [];

    readonly SKRuntimeEffect effect;
    readonly Dictionary<string, Kind> kinds = [];

    Shader(string name, SKRuntimeEffect effect, string source)
    {
        (Name, this.effect) = (name, effect);
        foreach (Match match in Declaration().Matches(source))
        {
            int Number(string group) => match.Groups[group] is { Success: true } digits ? int.Parse(digits.Value, CultureInfo.InvariantCulture) : 1;
            kinds[match.Groups["name"].Value] = new Kind(Number("parts") * Number("count"), match.Groups["type"].Value == "int", UsualOf(match));
        }
    }

    public string Name { get; }
    static float[]? UsualOf(Match declaration) => declaration.Groups["usual"] is { Success: true, Value: var numbers }
        ? [.. numbers.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture))] : null;

    static readonly Dictionary<string, MemoryDrawing> inMemory = [];

    /// <summary>Where no graphics card draws, a shader takes a hundred times as long. This is drawn there instead.</summary>
    public static void DrawInMemory(string name, MemoryDrawing drawing) => inMemory[name] = drawing;

    /// <summary>To see them where there is no card, however long it takes.</summary>
    public static bool IsPatient { get; set; }

    internal MemoryDrawing? InMemory => Renderer.HasCard || IsPatient ? null : inMemory.GetValueOrDefault(Name);

    /// <summary>Something simpler is drawn in its place.</summary>
    public bool IsDrawnInMemory => InMemory != null;

    internal float[]? Usual(string property) => kinds.GetValueOrDefault(property).Usual;
    /// <summary>It takes a value or a texture of that name.</summary>
    public bool Takes(string property) => kinds.ContainsKey(property) || effect.Children.Contains(property);
    /// <summary>It only adds to what a mesh effect made; without one there is nothing to do.</summary>
    internal bool NeedsMesh => kinds.ContainsKey("_Tangent");

    [GeneratedRegex(@"uniform\s+(?<type>float|half|int)(?<parts>[234])?\s+(?<name>\w+)\s*(?:\[\s*(?<count>\d+)\s*\])?\s*;[ \t]*(?://[ \t]*=(?<usual>[-\d. ,]+))?")]
    private static partial Regex Declaration();

    public static void Index(string contentFolder)
    {
        files.Clear();
        found.Clear();
        foreach (var folder in Directory.GetDirectories(contentFolder).Select(f => Path.Combine(f, "Shaders")).Where(Directory.Exists))
            foreach (var file in Directory.EnumerateFiles(folder, "*.sksl", SearchOption.AllDirectories))
                files[Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/')] = file;
    }

    /// <summary>All that there are, also those with mistakes.</summary>
    internal static IEnumerable<string> Names => files.Keys;

    /// <summary>None when there is no such shader, or when it has a mistake, which is logged once.</summary>
    public static Shader? Find(string name)
    {
        if (found.TryGetValue(name, out var shader)) return shader;
        if (!files.TryGetValue(name, out var file)) return null;
        try
        {
            shader = Compile(name, File.ReadAllText(file));
        }
        catch (FormatException error)
        {
            Log.Error($"[Shader] {file}: {error.Message}");
        }
        return found[name] = shader;
    }

    /// <summary>Shaders that can't be used, with their mistakes.</summary>
    public static IEnumerable<string> Mistakes()
    {
        foreach (var (name, file) in files)
        {
            var mistake = "";
            try
            {
                Compile(name, File.ReadAllText(file));
            }
            catch (FormatException error)
            {
                mistake = error.Message;
            }
            if (mistake.Length > 0) yield return $"{file}: {mistake}";
        }
    }

    public static Shader Compile(string name, string source) =>
        SKRuntimeEffect.CreateShader(source, out var mistakes) is { } effect
            ? new Shader(name, effect, source) : throw new FormatException(mistakes.Trim());

    /// <summary>Declared values that nobody gives are 0, textures are empty. The textures are used up.</summary>
    internal SKShader Make(Func<string, float[]?> valueOf, Func<string, SKShader?> textureOf)
    {
        using var uniforms = new SKRuntimeEffectUniforms(effect);
        foreach (var name in effect.Uniforms)
        {
            var (length, isWhole, _) = kinds[name];
            var value = new float[length];
            if (valueOf(name) is { } given) Array.Copy(given, value, Math.Min(given.Length, length));
            uniforms[name] = (isWhole, length) switch
            {
                (true, 1) => (int)value[0],
                (true, _) => Array.ConvertAll(value, v => (int)v),
                (false, 1) => value[0],
                _ => value,
            };
        }
        using var textures = new SKRuntimeEffectChildren(effect);
        var taken = effect.Children.Select(name => textureOf(name) ?? SKShader.CreateColor(SKColors.Transparent)).ToArray();
        for (var i = 0; i < taken.Length; i++) textures[effect.Children[i]] = taken[i];
        var shader = effect.ToShader(uniforms, textures);
        foreach (var texture in taken) texture.Dispose();
        return shader;
    }
}
