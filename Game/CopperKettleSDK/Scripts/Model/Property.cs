namespace NSCopperKettle.Model;

using System.Globalization;

/// <summary>
/// Behaviour named by a table: a row gives the class and its arguments, separated by '|'. Only classes of this game that
/// derive from here can be named.
/// </summary>
public abstract class Property
{
    static readonly Dictionary<string, Func<string, Property?>> makers = [];

    protected Property(string args) => ArgsArray = args.Split('|');

    public string[] ArgsArray { get; private set; }

    /// <summary>One argument, for a field of the kind: a mistake in it shows when the row is read, not when it is used.</summary>
    protected static T Arg<T>(string args, int index) where T : IParsable<T> => T.Parse(args.Split('|')[index], CultureInfo.InvariantCulture);

    public static Property? CreateInstance(KeyStringPair property) =>
        CreateInstance("NSCopperKettle.Model." + property.GetID(), property.Value);

    public static Property? CreateInstance(string instanceName, string? parameters)
    {
        if (!makers.TryGetValue(instanceName, out var maker)) makers[instanceName] = maker = MakerOf(instanceName);
        return maker(parameters ?? "");
    }

    /// <summary>Builds a kind of a family and keeps it only when it belongs to that family.</summary>
    public static T? CreateInstance<T>(KeyStringPair? pair) where T : Property =>
        pair == null ? null : CreateInstance($"{typeof(T).Namespace}.{pair.GetID()}", pair.Value) as T;

    /// <summary>None for a kind that this game doesn't know; the log names the owner.</summary>
    public static T? CreateKnown<T>(KeyStringPair? pair, string owner) where T : Property
    {
        try
        {
            return CreateInstance<T>(pair);
        }
        catch (InvalidOperationException error)
        {
            Log.Warning($"[{typeof(T).Name}] {owner}: {error.Message}");
            return null;
        }
    }

    static Func<string, Property?> MakerOf(string name)
    {
        var type = typeof(Property).Assembly.GetType(name)
            ?? throw new InvalidOperationException($"There is no kind '{name}'.");
        if (!typeof(Property).IsAssignableFrom(type)) return _ => null;
        var constructor = type.GetConstructor([typeof(string)])
            ?? throw new InvalidOperationException($"'{name}' can't be built from arguments.");
        return args => (Property)constructor.Invoke(System.Reflection.BindingFlags.DoNotWrapExceptions, null, [args], null);
    }
}
