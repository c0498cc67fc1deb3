namespace Hollix;

using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization.Metadata;

/// <summary>A private field that is saved with its object.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

/// <summary>A field of a saved class that is not saved: a cache or a link.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// <summary>
/// The one form of saves, tables and requests: keys are field names, base class first, then in the order they are declared.
/// Missing text is written as "", a missing list as []. Unknown keys are ignored, missing ones keep what the class's
/// constructor made. Malformed text raises a <see cref="JsonException"/>.
/// </summary>
public static class Json
{
    static readonly JsonSerializerOptions options = new()
    {
        TypeInfoResolver = new FieldResolver(),
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        MaxDepth = 128,
    };

    public static string Write(object value) => JsonSerializer.Serialize(value, value.GetType(), options);
    public static byte[] WriteBytes(object value) => JsonSerializer.SerializeToUtf8Bytes(value, value.GetType(), options);

    public static T? Read<T>(string text) => JsonSerializer.Deserialize<T>(text, options);
    public static T? Read<T>(ReadOnlySpan<byte> utf8) => JsonSerializer.Deserialize<T>(utf8, options);

    /// <summary>The line on which an entry stands in the text that it was read from.</summary>
    public static int LineOf(string text, string entry) => text.AsSpan(0, Math.Max(0, text.IndexOf(entry, StringComparison.Ordinal))).Count('\n') + 1;

    /// <summary>The saved fields of a class, in the order they are written.</summary>
    public static IReadOnlyList<FieldInfo> FieldsOf(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at != null && at != typeof(object); at = at.BaseType)
            fields.InsertRange(0, at
                .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => f.IsPublic ? !f.IsDefined(typeof(NotSavedAttribute), false) : f.IsDefined(typeof(SavedAttribute), false))
                .OrderBy(f => f.MetadataToken));
        return fields;
    }

    sealed class FieldResolver : IJsonTypeInfoResolver
    {
        readonly DefaultJsonTypeInfoResolver plain = new();

        public JsonTypeInfo? GetTypeInfo(Type type, JsonSerializerOptions options)
        {
            if (!IsOurs(type)) return plain.GetTypeInfo(type, options);
            var info = JsonTypeInfo.CreateJsonTypeInfo(type, options);
            info.CreateObject = MakerOf(type);
            foreach (var field in FieldsOf(type))
            {
                var name = IsVector(type) ? field.Name.ToLowerInvariant() : field.Name;
                if (info.Properties.Any(p => p.Name == name)) continue;
                var property = info.CreateJsonPropertyInfo(field.FieldType, name);
                property.Get = GetterOf(field);
                property.Set = SetterOf(field);
                info.Properties.Add(property);
            }
            return info;
        }

        /// <summary>Tables and saves write them as {"x": 1, "y": 2}.</summary>
        static bool IsVector(Type type) => type.Namespace == "System.Numerics";

        static bool IsOurs(Type type) =>
            !type.IsPrimitive && !type.IsEnum && !type.IsArray && !type.IsInterface && type != typeof(string) && type != typeof(object)
            && Nullable.GetUnderlyingType(type) == null && !typeof(IEnumerable).IsAssignableFrom(type)
            && type != typeof(decimal) && type != typeof(JsonElement) && !typeof(System.Text.Json.Nodes.JsonNode).IsAssignableFrom(type);

        /// <summary>The parameterless constructor, also a private one; without one the object is made bare.</summary>
        static Func<object> MakerOf(Type type)
        {
            if (type.IsValueType) return () => Activator.CreateInstance(type)!;
            if (type.IsAbstract) return () => throw new JsonException($"{type.Name} is abstract and can't be read.");
            var constructor = type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);
            return constructor == null
                ? () => RuntimeHelpers.GetUninitializedObject(type)
                : () => Activator.CreateInstance(type, nonPublic: true)!;
        }

        // Compiled accessors would read a table a little quicker, but making them for a whole save delays every start.
        static Func<object, object?> GetterOf(FieldInfo field)
        {
            Func<object, object?> read = field.GetValue;
            if (field.FieldType == typeof(string)) return o => read(o) ?? "";
            // JSON knows no infinity, and one such number must not keep a whole profile from being saved.
            if (field.FieldType == typeof(float)) return o => read(o) is float number && float.IsFinite(number) ? number : 0f;
            if (field.FieldType == typeof(double)) return o => read(o) is double number && double.IsFinite(number) ? number : 0d;
            if (field.FieldType.IsArray)
            {
                var none = Array.CreateInstance(field.FieldType.GetElementType()!, 0);
                return o => read(o) ?? none;
            }
            if (typeof(IList).IsAssignableFrom(field.FieldType))
            {
                var none = Activator.CreateInstance(field.FieldType);
                return o => read(o) ?? none;
            }
            return read;
        }

        static Action<object, object?> SetterOf(FieldInfo field) =>
            field.FieldType.IsValueType ? (owner, value) => { if (value != null) field.SetValue(owner, value); }
        : field.SetValue;
    }
}
