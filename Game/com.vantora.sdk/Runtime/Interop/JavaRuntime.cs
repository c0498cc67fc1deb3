namespace Vantora.Interop;

using System.Collections.Concurrent;

public static class JavaRuntime
{
    /// <summary>The engine's own class on the Java side; its field "currentActivity" is the first argument of most calls.</summary>
    public const string PlayerClassName = "com.hollix.player.HollixPlayer";

    static readonly ConcurrentDictionary<string, IJavaStandIn> s_classes = [];

    /// <summary>A later stand-in takes the name over, also for classes already bound.</summary>
    public static void Register(string className, IJavaStandIn standIn) => s_classes[className] = standIn;

    internal static IJavaStandIn Find(string className) =>
        s_classes.GetValueOrDefault(className) ?? throw new JavaException($"The Java class '{className}' is not registered.");

    internal static T? Convert<T>(string method, object? answer) => answer switch
    {
        null => default,
        T value => value,
        IJavaStandIn target when new JavaObject(target) is T wrapped => wrapped,
        _ => throw new JavaException($"'{method}' answered a {answer.GetType().Name}, not a {typeof(T).Name}."),
    };
}
