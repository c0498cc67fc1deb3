namespace Hollix;

using System.Collections;
using System.Collections.Concurrent;
using System.Linq.Expressions;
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

    /// <summary>Texts and plain values can't change under the hands of a reader.</summary>
    static bool CanChange(Type type) => !type.IsValueType && type != typeof(string);

    static Func<object, object> CopierOf(Type type)
    {
        if (!CanChange(type)) return value => value;
        if (type.IsArray) return value => CopyItems((IList)((Array)value).Clone(), type.GetElementType()!);
        if (!typeof(IEnumerable).IsAssignableFrom(type)) return CopierOfFields(type);
        if (!type.IsGenericType || type.GetGenericTypeDefinition() != typeof(List<>)) throw new NotSupportedException($"{type} can't be saved.");
        var item = type.GetGenericArguments()[0];
        var from = Expression.Parameter(typeof(object));
        var again = type.GetConstructor([typeof(IEnumerable<>).MakeGenericType(item)])!;
        var copy = Expression.Lambda<Func<object, object>>(Expression.New(again, Expression.Convert(from, type)), from).Compile();
        return value => CopyItems((IList)copy(value), item);
    }

    static IList CopyItems(IList items, Type type)
    {
        if (!CanChange(type)) return items;
        for (var i = 0; i < items.Count; i++)
            if (items[i] is { } item) items[i] = Copy(item);
        return items;
    }

    static Func<object, object> CopierOfFields(Type type)
    {
        var copy = Expression.Parameter(typeof(object));
        var again = ((Func<object, object>)Copy).Method;
        var parts = Json.FieldsOf(type).Where(field => CanChange(field.FieldType)).Select(field =>
        {
            var place = Expression.Field(Expression.Convert(copy, field.DeclaringType!), field);
            var part = Expression.Convert(Expression.Call(again, place), field.FieldType);
            return (Expression)Expression.IfThen(Expression.NotEqual(Expression.Convert(place, typeof(object)), Expression.Constant(null)), Expression.Assign(place, part));
        }).ToArray();
        if (parts.Length == 0) return shallow;
        var copyParts = Expression.Lambda<Action<object>>(Expression.Block(parts), copy).Compile();
        return value =>
        {
            var made = shallow(value);
            copyParts(made);
            return made;
        };
    }
}
