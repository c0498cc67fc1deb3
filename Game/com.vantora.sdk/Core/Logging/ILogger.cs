namespace Vantora.Core;

public enum SdkLogLevel
{
    Info = 0,
    Warn = 1,
    Error = 2,
}

public interface ILogger
{
    void Info(object? message);
    void Warn(object? message);
    void Error(object? message);
}

/// <summary>Structured facts of a log line, for hosts that keep them.</summary>
public interface ILogContext
{
    string Module { get; }
    string Action { get; }
    string Outcome { get; }
    IReadOnlyDictionary<string, string> Metadata { get; }
}

public static class LogLevelPolicy
{
    public static SdkLogLevel ClassifyInterruption(bool expectedInterruption, bool recoverable)
    {
        if (expectedInterruption) return SdkLogLevel.Info;
        return recoverable ? SdkLogLevel.Warn : SdkLogLevel.Error;
    }
}
