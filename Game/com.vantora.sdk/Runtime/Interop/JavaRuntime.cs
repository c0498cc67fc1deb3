namespace Vantora.Interop;

using System.Collections.Concurrent;
using Hollix;

public static class JavaRuntime
{
    /// <summary>The engine's own class on the Java side; its field "currentActivity" is the first argument of most calls.</summary>
    public const string PlayerClassName = "com.hollix.player.HollixPlayer";

    static readonly ConcurrentDictionary<string, IJavaStandIn> s_classes = [];

    /// <summary>A later stand-in takes the name over, also for classes already bound.</summary>
    public static void Register(string className, IJavaStandIn standIn) => s_classes[className] = standIn;

    /// <summary>The device's activity at this moment; whoever asked releases it.</summary>
    public static JavaObject CurrentActivity() => new JavaClass(PlayerClassName).GetStatic<JavaObject>("currentActivity")
        ?? throw new InvalidOperationException("Android currentActivity is unavailable.");

    /// <summary>A message from the Java side to an engine object, which it knows by name.</summary>
    public static void SendMessage(string objectName, string method, string text)
    {
        if (Scenes.FindObject(objectName)?.Get<IJavaMessageTarget>() is { } target)
            target.ReceiveMessage(method, text);
        else
            Log.Warning($"[JavaRuntime] Nobody hears '{method}' on '{objectName}'.");
    }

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
