namespace Hollix;

using System.Collections;
using System.Reflection;

/// <summary>Copies a tree: transforms, components with their authored fields, references led into the copy.</summary>
static class ObjectCopier
{
    static readonly Dictionary<Type, FieldCopy[]> known = [];
    static readonly Dictionary<Type, bool> rows = [];

    /// <param name="Leads">The field may hold a reference into the copied tree.</param>
    readonly record struct FieldCopy(FieldInfo Field, bool Leads);

    public static SceneObject Copy(SceneObject source, SceneObject? parent)
    {
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Build(source, copies);
        foreach (var (from, to) in copies)
            if (from is Component component) Fill(component, (Component)to, copies);
        if (parent != null) copy.SetParent(parent, keepWorld: false);
        return copy;
    }

    static SceneObject Build(SceneObject source, Dictionary<object, object> copies)
    {
        var copy = new SceneObject(source.Name, rect: source.Transform is RectTransform);
        copy.CopyFlagFrom(source);
        copy.Transform.CopyFrom(source.Transform);
        copies[source] = copy;
        copies[source.Transform] = copy.Transform;
        foreach (var component in source.Components)
            copies[component] = copy.Add(component.GetType());
        foreach (var child in source.Children)
            Build(child, copies).SetParent(copy, keepWorld: false);
        return copy;
    }

    static void Fill(Component from, Component to, Dictionary<object, object> copies)
    {
        foreach (var (field, leads) in FieldsOf(from.GetType()))
        {
            var value = field.GetValue(from);
            field.SetValue(to, leads ? LeadItem(value, copies) : value);
        }
        if (!from.Enabled) to.Enabled = false;
    }

    static object? Lead(object? value, Dictionary<object, object> copies)
    {
        if (value == null) return null;
        if (copies.TryGetValue(value, out var copy)) return copy;
        if (value is ICopied part) return part.CopyWith(inner => copies.GetValueOrDefault(inner, inner));
        if (value is Array array)
        {
            var result = Array.CreateInstance(value.GetType().GetElementType()!, array.Length);
            for (var i = 0; i < array.Length; i++) result.SetValue(LeadItem(array.GetValue(i), copies), i);
            return result;
        }
        if (value is IList list && value.GetType().IsGenericType)
        {
            var result = (IList)Activator.CreateInstance(value.GetType())!;
            foreach (var item in list) result.Add(LeadItem(item, copies));
            return result;
        }
        return value;
    }

    /// <summary>Rows that name parts of the tree are copied as well; others are shared.</summary>
    static object? LeadItem(object? item, Dictionary<object, object> copies)
    {
        if (item is null or string || item.GetType().IsPrimitive) return item;
        var led = Lead(item, copies);
        if (led != item || item is Component or SceneObject or Transform || !HoldsParts(item.GetType())) return led;
        var row = clone.Invoke(item, null)!;
        foreach (var (field, leads) in FieldsOf(item.GetType()))
            if (leads) field.SetValue(row, Lead(field.GetValue(item), copies));
        return row;
    }

    static readonly MethodInfo clone = typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>In its fields, their lists, or the rows in these.</summary>
    static bool HoldsParts(Type type)
    {
        if (rows.TryGetValue(type, out var holds)) return holds;
        rows[type] = false;
        return rows[type] = type.IsClass && FieldsOf(type).Any(f =>
            f.Leads && (ValueReader.ItemOf(f.Field.FieldType) ?? f.Field.FieldType) is var held && (ValueReader.IsReference(held) || HoldsParts(held)));
    }

    static FieldCopy[] FieldsOf(Type type)
    {
        if (known.TryGetValue(type, out var fields)) return fields;
        return known[type] = [.. Authored.FieldsOf(type).Select(f => new FieldCopy(f, !f.FieldType.IsValueType && f.FieldType != typeof(string)))];
    }
}

/// <summary>A value that holds references to scene objects and knows how to copy itself with them.</summary>
public interface ICopied
{
    object CopyWith(Func<object, object> lead);
}

/// <summary>
/// The authored fields of a component class, those of its base classes first. Delegates and dictionaries are none: what somebody
/// gathers while the game runs is not shared with copies.
/// </summary>
public static class Authored
{
    public static IReadOnlyList<FieldInfo> FieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at != null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
            fields.InsertRange(0, at
                .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => !f.IsInitOnly && (f.IsPublic || f.IsDefined(typeof(AuthoredAttribute), false)) && CanBeWritten(f.FieldType)));
        return fields;
    }

    static bool CanBeWritten(Type type) => !typeof(Delegate).IsAssignableFrom(type)
        && (type == typeof(string) || ValueReader.ItemOf(type) != null || !typeof(IEnumerable).IsAssignableFrom(type));
}
