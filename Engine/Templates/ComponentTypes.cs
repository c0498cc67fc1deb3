namespace Hollix;

/// <summary>The component classes of the whole program by their full names; the engine's own also by their short ones.</summary>
static class ComponentTypes
{
    static readonly Dictionary<string, Type?> known = [];

    public static Type? Find(string name)
    {
        if (known.TryGetValue(name, out var type)) return type;
        foreach (var assembly in Assemblies)
            if ((type = assembly.GetType(name) ?? assembly.GetType("Hollix." + name)) != null) break;
        return known[name] = type is { IsAbstract: false } && typeof(Component).IsAssignableFrom(type) ? type : null;
    }

    static IEnumerable<System.Reflection.Assembly> Assemblies => AppDomain.CurrentDomain.GetAssemblies().Where(a => !a.IsDynamic);

    /// <summary>Most often the namespace is wrong.</summary>
    public static string Hint(string name)
    {
        var all = Assemblies.Where(a => a == typeof(Component).Assembly || a.GetReferencedAssemblies().Any(r => r.Name == "Hollix"))
            .SelectMany(a => a.GetTypes()).Where(t => !t.IsAbstract && typeof(Component).IsAssignableFrom(t)).ToArray();
        var last = name[(name.LastIndexOf('.') + 1)..];
        return all.FirstOrDefault(t => t.Name == last) is { } moved ? $" Did you mean '{moved.FullName}'?" : Spelling.Hint(name, all.Select(t => t.FullName!));
    }
}
