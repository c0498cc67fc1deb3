namespace Hollix;

/// <summary>Materials by name, for templates and tables.</summary>
public static class Materials
{
    static readonly Dictionary<string, Material> known = [];

    static Materials() => Add(Material.Grey);

    public static void Add(Material material) => known[material.Name] = material;

    /// <summary>A shader's name is that of a material with nothing set.</summary>
    public static Material? Find(string name)
    {
        if (!known.ContainsKey(name) && Shader.Find(name) is { } shader) Add(new Material(name, shader));
        return known.GetValueOrDefault(name);
    }
}
