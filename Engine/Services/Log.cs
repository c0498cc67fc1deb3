namespace Hollix;

public enum LogLevel { Info, Warning, Error, Exception }

public readonly record struct LogLine(LogLevel Level, string Text, string StackTrace);

/// <summary>One line an entry, to the console and to everybody who listens.</summary>
public static class Log
{
    public static event Action<LogLine>? Written;

    /// <summary>Where lines go besides the listeners; tests silence it.</summary>
    public static TextWriter? Output { get; set; } = Console.Error;

    public static void Info(string text) => Write(LogLevel.Info, text, "");
    public static void Warning(string text) => Write(LogLevel.Warning, text, "");
    public static void Error(string text) => Write(LogLevel.Error, text, Environment.StackTrace);
    public static void Exception(string place, Exception error) => Write(LogLevel.Exception,
        $"{place}: {error.GetType().Name}: {error.Message}{(error.Data[During] is { } what ? $" (during {what})" : "")}", error.StackTrace ?? "");

    /// <summary>Under this key an error on its way up carries what was going on.</summary>
    public const string During = "during";

    static void Write(LogLevel level, string text, string stack)
    {
        var line = new LogLine(level, text, stack);
        Print(level switch
        {
            LogLevel.Info => text,
            LogLevel.Exception => $"error: {text}\n{stack}",
            _ => $"{level.ToString().ToLowerInvariant()}: {text}",
        });
        foreach (var listener in Written?.GetInvocationList() ?? [])
        {
            try
            {
                ((Action<LogLine>)listener)(line);
            }
            catch (Exception error)
            {
                Print($"error: a log listener failed: {error.Message}");
            }
        }
    }

    static void Print(string text)
    {
        try
        {
            Output?.WriteLine(text);
        }
        catch (IOException)
        {
            // The disk is full. What the line tells of must not fail for that.
        }
    }

    internal static void Reset() => Written = null;
}
