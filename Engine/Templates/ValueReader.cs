namespace Hollix;

using System.Collections;
using System.Globalization;
using System.Numerics;

/// <summary>Turns an attribute's text into the type of the field it is for.</summary>
static class ValueReader
{
    /// <summary>Throws a FormatException that says what is wrong.</summary>
    public static object? Read(string text, Type type, Func<string, SceneObject?> find)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.TryParse(text, out var flag) ? flag : throw new FormatException($"'{text}' is neither true nor false.");
        if (type == typeof(int)) return (int)Number(text);
        if (type == typeof(long)) return (long)Number(text);
        if (type == typeof(float)) return Number(text);
        if (type == typeof(double)) return (double)Number(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: true, out var value)
                ? value : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}.");
        if (type == typeof(Vector2))
        {
            var n = Numbers(text, 2);
            return new Vector2(n[0], n[1]);
        }
        if (type == typeof(Vector3))
        {
            var n = Numbers(text, 3);
            return new Vector3(n[0], n[1], n[2]);
        }
        if (type == typeof(Vector4))
        {
            var n = Numbers(text, 4);
            return new Vector4(n[0], n[1], n[2], n[3]);
        }
        if (type == typeof(Color)) return Theme.Current.Colour(text);
        if (type == typeof(Sprite)) return Sprites.Exists(text) ? Sprites.Find(text) : throw new FormatException($"There is no sprite '{text}'.");
        if (type == typeof(AudioClip)) return Sounds.Find(text) ?? throw new FormatException($"There is no sound '{text}'.");
        if (type == typeof(Font)) return Fonts.Find(text) ?? throw new FormatException($"There is no font '{text}'.");
        if (type == typeof(Material)) return Materials.Find(text) ?? throw new FormatException($"There is no material '{text}'.");
        if (type.IsArray) return List(text, type.GetElementType()!, find);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Activator.CreateInstance(type, List(text, type.GetGenericArguments()[0], find));
        var target = find(text) ?? throw new FormatException($"There is no object '{text}'.");
        return Part(target, type) ?? throw new FormatException($"'{text}' has no {type.Name}.");
    }

    /// <summary>An object as what a field wants of it.</summary>
    public static object? Part(SceneObject target, Type type)
    {
        if (type == typeof(SceneObject)) return target;
        if (type.IsInstanceOfType(target.Transform)) return target.Transform;
        return target.Components.FirstOrDefault(type.IsInstanceOfType);
    }

    public static bool IsReference(Type type) =>
        type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) || typeof(Transform).IsAssignableFrom(type);

    static Array List(string text, Type type, Func<string, SceneObject?> find)
    {
        var parts = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var array = Array.CreateInstance(type, parts.Length);
        for (var i = 0; i < parts.Length; i++) ((IList)array)[i] = Read(parts[i], type, find);
        return array;
    }

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number : throw new FormatException($"'{text}' is no number.");

    public static float[] Numbers(string text, int count)
    {
        var parts = text.Split((char[])[' ', ','], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 1 && count > 1) return [.. Enumerable.Repeat(Number(parts[0]), count)];
        if (parts.Length != count) throw new FormatException($"'{text}' should be {count} numbers.");
        return [.. parts.Select(Number)];
    }
}
