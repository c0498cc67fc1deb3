namespace Hollix;

using System.Reflection;

/// <summary>
/// Finds what a control calls: "OnTap", "OnTap(1)" or "OnTap(self)" of the nearest view above that has it, "Panel/OnTap" of the
/// object named Panel or the nearest view above that, "content.Show" and "content.Hide" of any object.
/// </summary>
static class Operations
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static ClickAction Find(string call, SceneObject owner, Func<string, SceneObject?> find, Type? value)
    {
        var open = call.IndexOf('(');
        var name = open < 0 ? call : call[..open];
        var arguments = open < 0 ? [] : call[(open + 1)..].TrimEnd(')').Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var end = name.LastIndexOfAny(['/', '.']);
        if (end > 0)
        {
            owner = find(name[..end]) ?? throw new FormatException($"There is no object '{name[..end]}'.");
            name = name[(end + 1)..];
        }
        // Of the object named, never of a view above it.
        if (end > 0 && name is "Show" or "Hide" && !owner.Components.Any(c => Of(c.GetType(), name, 0, null) != null))
            return new ClickAction(owner.GetOrAdd<Shown>(), typeof(Shown).GetMethod(nameof(Shown.Set))!, [name == "Show"]);
        var values = new ValueReader(find);
        for (SceneObject? at = owner; at != null; at = at.Parent)
            foreach (var component in at.Components)
                // The engine's components have operations of their own, which no view means by mistake.
                if ((end > 0 && at == owner) || component.GetType().Assembly != typeof(Component).Assembly)
                    if (Of(component.GetType(), name, arguments.Length, value) is { } operation)
                        return new ClickAction(component, operation, [.. arguments.Zip(operation.GetParameters(), (a, p) => values.Read(a, p.ParameterType))]);
        throw new FormatException($"No view above has an operation '{name}' for {arguments.Length} arguments.{Spelling.Hint(name, NamesAbove(owner))}");
    }

    internal static MethodInfo? Of(Type type, string name, int arguments, Type? value)
    {
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            foreach (var method in at.GetMethods(Own))
                if (method.Name == name && method.GetParameters() is var takes
                    && (takes.Length == arguments || (takes.Length == arguments + 1 && takes[^1].ParameterType == value)))
                    return method;
        return null;
    }

    static IEnumerable<string> NamesAbove(SceneObject owner)
    {
        for (SceneObject? at = owner; at != null; at = at.Parent)
            foreach (var component in at.Components)
                for (var type = component.GetType(); type.Assembly != typeof(Component).Assembly; type = type.BaseType!)
                    foreach (var method in type.GetMethods(Own)) yield return method.Name;
    }
}

/// <summary>Lets a template's button show or hide an object.</summary>
public sealed class Shown : Component
{
    public void Set(bool shown) => Object.SetActive(shown);
}
