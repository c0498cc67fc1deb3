namespace Hollix;

using System.Collections;
using System.Reflection;

/// <summary>Fills the fields of a view from the objects of the same names below it.</summary>
static class ViewParts
{
    static readonly NullabilityInfoContext nullability = new();
    static readonly Dictionary<Type, Part[]> known = [];

    /// <param name="One">The kind of the field, or of each item when it is a list.</param>
    sealed record Part(FieldInfo Field, Type One, bool IsList, bool IsOptional);

    /// <param name="isGiven">Whether the template says itself what a field holds.</param>
    public static void Fill(Component view, Func<Component, string, bool> isGiven, Action<string> complain)
    {
        foreach (var part in PartsOf(view.GetType()))
        {
            var value = part.Field.GetValue(view);
            if (value is null or ICollection { Count: 0 } && !isGiven(view, part.Field.Name) && !Fill(view, part) && value is null && !part.IsOptional)
                complain($"{view.GetType().Name} needs '{part.Field.Name}' ({part.One.Name}).");
        }
    }

    static bool Fill(Component view, Part part)
    {
        if (!ValueReader.IsReference(part.One)) return false;
        var found = Named(view.Object, part.Field.Name).Select(o => ValueReader.Part(o, part.One)).OfType<object>();
        if (!part.IsList)
        {
            if (found.FirstOrDefault() is not { } one) return false;
            part.Field.SetValue(view, one);
            return true;
        }
        var all = found.ToArray();
        if (all.Length == 0) return false;
        part.Field.SetValue(view, ValueReader.ListOf(part.Field.FieldType, all));
        return true;
    }

    static Part[] PartsOf(Type type)
    {
        if (known.TryGetValue(type, out var parts)) return parts;
        return known[type] = [.. Authored.FieldsOf(type)
            .Select(f => (Field: f, Item: ValueReader.ItemOf(f.FieldType)))
            .Where(f => ValueReader.IsReference(f.Item ?? f.Field.FieldType) || ValueReader.IsAsset(f.Item ?? f.Field.FieldType))
            .Select(f => new Part(f.Field, f.Item ?? f.Field.FieldType, f.Item != null, IsOptional(f.Field)))];
    }

    /// <summary>The engine's own components cope without.</summary>
    static bool IsOptional(FieldInfo field) =>
        field.DeclaringType!.Assembly == typeof(Component).Assembly || field.IsDefined(typeof(OptionalAttribute), false)
        || nullability.Create(field).ReadState != NullabilityState.NotNull;

    /// <summary>All objects of that name below, nearest first; lists are made of repeated names.</summary>
    static IEnumerable<SceneObject> Named(SceneObject from, string name)
    {
        var level = from.Children;
        while (level.Count > 0)
        {
            foreach (var child in level)
                if (child.Name == name) yield return child;
            level = [.. level.SelectMany(c => c.Children)];
        }
    }
}
