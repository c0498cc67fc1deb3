namespace Hollix;

using System.Reflection;

/// <summary>What a template can set on a component: a property, or an authored field.</summary>
sealed record Member(string Name, Type Type, Action<object, object?> Set)
{
    static readonly Dictionary<Type, Dictionary<string, Member>> known = [];

    public static Member? Find(Type type, string name) => Of(type).GetValueOrDefault(name);
    public static IEnumerable<string> NamesOf(Type type) => Of(type).Keys;

    static Dictionary<string, Member> Of(Type type)
    {
        if (known.TryGetValue(type, out var members)) return members;
        members = new Dictionary<string, Member>(StringComparer.OrdinalIgnoreCase);
        // A property goes before the field of the same name: its setter reports the change.
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.CanWrite && property.SetMethod!.IsPublic) members.TryAdd(property.Name, new Member(property.Name, property.PropertyType, property.SetValue));
        foreach (var field in Authored.FieldsOf(type).Reverse())
            members.TryAdd(field.Name, new Member(field.Name, field.FieldType, field.SetValue));
        return known[type] = members;
    }
}
