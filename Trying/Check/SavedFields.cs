namespace CopperKettle.Trying;

using System.Reflection;
using Hollix;
using NSCopperKettle.Save;

/// <summary>A field that was to be saved and has no mark is gone after the next start. So each field of a saved class says which it is.</summary>
static class SavedFields
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>A row of a table is found again by its id.</summary>
    static readonly HashSet<Type> rows = [.. typeof(ProfileData).Assembly.GetTypes().Select(TableCheck.TableOf).OfType<Type>().Select(table => table.GetGenericArguments()[1])];

    public static IEnumerable<string> Mistakes() => Mistakes(typeof(ProfileData));

    internal static IEnumerable<string> Mistakes(Type root) =>
        from type in Reached(root)
        from field in type.GetFields(Own)
        where !field.IsPublic && !field.IsDefined(typeof(SavedAttribute)) && !field.IsDefined(typeof(NotSavedAttribute))
        where !field.Name.StartsWith('<') && !typeof(Delegate).IsAssignableFrom(field.FieldType) && !rows.Contains(field.FieldType)
        select $"{type.Namespace}.{type.Name}.{field.Name} is neither marked as saved nor as not saved";

    static HashSet<Type> Reached(Type root)
    {
        var reached = new HashSet<Type>();
        var open = new Stack<Type>([root]);
        while (open.TryPop(out var type))
        {
            if (type.IsArray) open.Push(type.GetElementType()!);
            if (type.Assembly != root.Assembly) foreach (var argument in type.GetGenericArguments()) open.Push(argument);
            if (type.Assembly != root.Assembly || type.IsEnum || rows.Contains(type) || !reached.Add(type)) continue;
            if (type.BaseType is { } parent && parent != typeof(object)) open.Push(parent);
            foreach (var field in Json.FieldsOf(type)) open.Push(field.FieldType);
        }
        return reached;
    }
}
