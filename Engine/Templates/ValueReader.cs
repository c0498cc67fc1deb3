/*
 * Read turns text into a value by trying, in this order, the table of simple types, enums, lists
 * and at last references to objects. The items of a list go through Read again, one by one. The
 * find function given to the constructor is the one thing an instance holds; it looks up the names
 * that references use. The static methods need no instance: ViewParts uses them to tell which
 * fields it can fill, to pick the fitting part of an object and to build arrays and lists.
 */
namespace Hollix;

using System.Collections;
using System.Globalization;
using System.Numerics;

/// <summary>Turns an attribute's text into the type of the field it is for. What is wrong is said by a FormatException.</summary>
sealed class ValueReader(Func<string, SceneObject?> find)
{
    /// <summary>Types whose values have one text each.</summary>
    static readonly Dictionary<Type, Func<string, object>> simple = new()
    {
        [typeof(string)] = text => text,
        [typeof(bool)] = text => Flag(text),
        [typeof(int)] = text => Whole(text) is >= int.MinValue and <= int.MaxValue and var n ? (int)n : throw new FormatException($"'{text}' is too large."),
        [typeof(long)] = text => Whole(text),
        [typeof(float)] = text => Number(text),
        [typeof(double)] = text => (double)Number(text),
        [typeof(Vector2)] = text => Numbers(text, 2) is var n ? new Vector2(n[0], n[1]) : default,
        [typeof(Vector3)] = text => Numbers(text, 3) is var n ? new Vector3(n[0], n[1], n[2]) : default,
        [typeof(Vector4)] = text => Numbers(text, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default,
        [typeof(Color)] = text => Theme.Current.TryColour(text, out var colour)
            ? colour : throw new FormatException($"'{text}' is no colour.{Spelling.Hint(text, Theme.Current.Colours.Keys)}"),
        [typeof(Sprite)] = text => Sprites.Exists(text) ? Sprites.Find(text)! : throw new FormatException($"There is no sprite '{text}'.{Spelling.Hint(text, Sprites.Ids)}"),
        [typeof(AudioClip)] = text => Sounds.Find(text) ?? throw new FormatException($"There is no sound '{text}'."),
        [typeof(AnimationSet)] = text => Animations.Find(text) ?? throw new FormatException($"There is no animation '{text}'.{Spelling.Hint(text, Animations.Names)}"),
        [typeof(Curve)] = text => new Curve([.. text.Split(',').Select(point => Numbers(point, 2)).Select(n => new Vector2(n[0], n[1]))]),
        [typeof(Font)] = text => Fonts.Find(text) ?? throw new FormatException($"There is no font '{text}'."),
        [typeof(Material)] = text => Materials.Find(text) ?? throw new FormatException($"There is no material '{text}'."),
        [typeof(Shader)] = text => Shader.Find(text) ?? throw new FormatException($"There is no shader '{text}', or it has a mistake."),
        [typeof(TextStyle)] = text => Theme.Current.Texts.GetValueOrDefault(text)
            ?? throw new FormatException($"There is no text style '{text}'.{Spelling.Hint(text, Theme.Current.Texts.Keys)}"),
    };

    /// <summary>
    /// The order of the tests matters: what is neither in the table nor an enum, array or List is
    /// taken for a reference, so its text is looked up as the name of an object.
    /// </summary>
    public object? Read(string text, Type type)
    {
        // A boxed int serves an int? field as well, so the underlying type is all that is needed.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (simple.TryGetValue(type, out var read)) return read(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var value)
                ? value : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}.");
        // Commas part the items, so numbers within an item need spaces: for a list of Vector2, "1
        // 2, 3 4" gives two vectors. Empty items are dropped, and an empty text gives an empty
        // list.
        if (ItemOf(type) is { } item)
            return ListOf(type, [.. text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(t => Read(t, item)!)]);
        // An original to copy from, rather than an object of this template.
        var target = text.StartsWith("template:", StringComparison.Ordinal) ? Templates.Inner(text[9..], out var reason) ?? throw new FormatException(reason)
            : find(text) ?? throw new FormatException($"There is no object '{text}'.");
        // Part gives null when the object lacks such a component, and that becomes the error here.
        return Part(target, type) ?? throw new FormatException($"'{text}' has no {type.Name}.");
    }

    // ---- references

    public static bool IsReference(Type type) =>
        type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) || typeof(Transform).IsAssignableFrom(type);

    /// <summary>Pictures, sounds and the like: named by id, not found by name.</summary>
    public static bool IsAsset(Type type) =>
        type == typeof(Sprite) || type == typeof(AudioClip) || type == typeof(AnimationSet) || type == typeof(Font) || type == typeof(Material) || type == typeof(Shader);

    /// <summary>An object as what a field wants of it.</summary>
    public static object? Part(SceneObject target, Type type)
    {
        if (type == typeof(SceneObject)) return target;
        // The transform is tried before the components. A base class or interface matches too, and
        // the first component that fits wins; null when none does.
        return type.IsInstanceOfType(target.Transform) ? target.Transform : target.Components.FirstOrDefault(type.IsInstanceOfType);
    }

    // ---- lists

    /// <summary>What an array or list holds; none for every other type.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>
    /// The type must be one that ItemOf accepts, and the items must already fit its element type.
    /// </summary>
    public static object ListOf(Type type, IReadOnlyList<object> items)
    {
        // An array gets its full length now and is filled by index, because adding to an array
        // throws. A List starts empty, so there its items must be added.
        var list = type.IsArray ? Array.CreateInstance(type.GetElementType()!, items.Count) : (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < items.Count; i++)
            if (type.IsArray) list[i] = items[i];
            else list.Add(items[i]);
        return list;
    }

    /// <summary>
    /// Upper and lower case count the same, so "True" passes; "1" and "yes" do not.
    /// </summary>
    public static bool Flag(string text) => bool.TryParse(text, out var flag) ? flag : throw new FormatException($"'{text}' is neither true nor false.");

    // ---- numbers

    static long Whole(string text) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no whole number.");

    /// <summary>
    /// The invariant culture makes "0.5" mean the same on every computer. A comma is refused, even
    /// between thousands.
    /// </summary>
    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"'{text}' is no number.");

    /// <summary>One number counts for all; of four sides (left, top, right, bottom) two may be given.</summary>
    public static float[] Numbers(string text, int count)
    {
        var parts = text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
        // An empty text has no parts and ends here, so the remainder below never divides by zero.
        if (parts.Length != 1 && parts.Length != count && !(parts.Length == 2 && count == 4)) throw new FormatException($"'{text}' should be {count} numbers.");
        // Parts repeat until the count is reached: for four, "8" gives 8 8 8 8, and "10 20" gives
        // 10 20 10 20, which is 10 left and right, 20 top and bottom.
        return [.. Enumerable.Range(0, count).Select(i => Number(parts[i % parts.Length]))];
    }
}
