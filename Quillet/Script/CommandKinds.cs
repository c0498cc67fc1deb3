/*
 * Makes command objects from the words of a script by reflection. The static constructor registers
 * the classes of this assembly that carry an alias, and the public Add registers those of a game.
 * Make looks up the word, creates the command, fills its marked fields from texts and then checks
 * the required ones. What a script gets wrong is thrown as a FormatException, which ScriptReader
 * turns into a mistake with its line.
 */
namespace Quillet;

using System.Globalization;
using System.Reflection;

/// <summary>The word that begins a command's line.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CommandAliasAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>A parameter of a command: a public field. Without a name it is the value right behind the command's word.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ParameterAttribute(string name = "") : Attribute
{
    public string Name => name;
    public bool IsRequired { get; init; }
}

/// <summary>All commands that stories can use. A game adds its own.</summary>
public static class CommandKinds
{
    sealed record Kind(Type Type, Dictionary<string, FieldInfo> Parameters);

    static readonly Dictionary<string, Kind> kinds = [];

    static CommandKinds()
    {
        foreach (var type in typeof(CommandKinds).Assembly.GetTypes()) Add(type);
    }

    public static void Add<T>() where T : Command, new() => Add(typeof(T));

    /// <summary>
    /// A type without an alias is passed over in silence. A word that is registered again belongs
    /// to the later type. Two fields with the same parameter name make ToDictionary throw.
    /// </summary>
    static void Add(Type type)
    {
        if (type.GetCustomAttribute<CommandAliasAttribute>() is not { } alias) return;
        var fields = type.GetFields().Where(f => f.IsDefined(typeof(ParameterAttribute)));
        kinds[alias.Name] = new Kind(type, fields.ToDictionary(f => f.GetCustomAttribute<ParameterAttribute>()!.Name));
    }

    /// <param name="given">Values by the names of their parameters.</param>
    public static Command Make(string alias, IReadOnlyDictionary<string, string> given)
    {
        if (!kinds.TryGetValue(alias, out var kind)) throw new FormatException($"there is no command '{alias}'");
        var command = (Command)Activator.CreateInstance(kind.Type, nonPublic: true)!;
        foreach (var (name, text) in given)
        {
            if (!kind.Parameters.TryGetValue(name, out var field))
                throw new FormatException(name.Length == 0 ? $"'{alias}' takes no value: {text}" : $"'{alias}' has no '{name}'");
            // A float? field is read as a float. Fields that aren't given keep what the
            // constructor left in them.
            field.SetValue(command, Read(text, Nullable.GetUnderlyingType(field.FieldType) ?? field.FieldType));
        }
        // Only presence counts here: an empty text in quotes satisfies a required string.
        foreach (var (name, field) in kind.Parameters)
            if (field.GetCustomAttribute<ParameterAttribute>()!.IsRequired && !given.ContainsKey(name))
                throw new FormatException(name.Length == 0 ? $"'{alias}' needs a value" : $"'{alias}' needs '{name}'");
        return command;
    }

    /// <summary>
    /// The field's type decides how the text is read; a parameter of a further type needs its own
    /// branch here.
    /// </summary>
    static object Read(string text, Type type)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(Expression)) return Expression.Read(text);
        if (type == typeof(Assignment)) return Assignment.Read(text);
        if (type == typeof(float) && float.TryParse(text, CultureInfo.InvariantCulture, out var number)) return number;
        if (type == typeof(bool) && bool.TryParse(text, out var isTrue)) return isTrue;
        throw new FormatException($"'{text}' is no {(type == typeof(bool) ? "true or false" : "number")}");
    }
}
