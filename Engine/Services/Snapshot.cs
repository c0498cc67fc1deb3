namespace Hollix;

using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

/// <summary>
/// A copy of everything that is saved of an object, for another thread to write while the game goes on. It takes a fraction of the
/// time of writing. Caches and links are shared with the original.
/// </summary>
public static class Snapshot
{
    static readonly ConcurrentDictionary<Type, Func<object, object>> copiers = [];
    static readonly Func<object, object> shallow = typeof(object)
        .GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    public static T Of<T>(T value) where T : class => (T)Copy(value);

    static object Copy(object value) => copiers.GetOrAdd(value.GetType(), CopierOf)(value);

    /// <summary>Strings are immutable and values are copied anyway: only other objects could change while they are read.</summary>
    static bool CanChange(Type type) => !type.IsValueType && type != typeof(string);

    static Func<object, object> CopierOf(Type type)
    {
        if (!CanChange(type)) return value => value;
        if (type.IsArray) return value => CopyItems((IList)((Array)value).Clone(), type.GetElementType()!);
        if (!typeof(IEnumerable).IsAssignableFrom(type)) return CopierOfFields(type);
        if (!type.IsGenericType || type.GetGenericTypeDefinition() != typeof(List<>)) throw new NotSupportedException($"{type} can't be saved.");
        var item = type.GetGenericArguments()[0];
        var again = ConstructorInvoker.Create(type.GetConstructor([typeof(IEnumerable<>).MakeGenericType(item)])!);
        return value => CopyItems((IList)again.Invoke(value), item);
    }

    static IList CopyItems(IList items, Type type)
    {
        if (!CanChange(type)) return items;
        for (var i = 0; i < items.Count; i++)
            if (items[i] is { } item) items[i] = Copy(item);
        return items;
    }

    // Compiled code for every class would copy a little quicker, but making it delays the first save by a frame or three.
    static Func<object, object> CopierOfFields(Type type)
    {
        var parts = Json.FieldsOf(type).Where(field => CanChange(field.FieldType)).ToArray();
        if (parts.Length == 0) return shallow;
        return value =>
        {
            var made = shallow(value);
            foreach (var part in parts)
                if (part.GetValue(made) is { } own) part.SetValue(made, Copy(own));
            return made;
        };
    }
}
