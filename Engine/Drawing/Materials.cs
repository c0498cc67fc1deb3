namespace Hollix;

/// <summary>Materials by name, for templates and tables.</summary>
public static class Materials
{
    static readonly Dictionary<string, Material> known = [];

    static Materials() => Add(Material.Grey);

    public static void Add(Material material) => known[material.Name] = material;

    public static Material? Find(string name) => known.GetValueOrDefault(name);
}
