namespace Vantora.Core;

/// <summary>Writes one whole line per message: errors to standard error, the rest to standard output.</summary>
public sealed class Logger(string? systemName, string? moduleName, Action<SdkLogLevel, string>? sink) : ILogger
{
    public const string SDK_LOG_PREFIX = "[VANTORA SDK]";

    private readonly string? _systemName = systemName;
    private readonly string? _moduleName = moduleName;
    private readonly Action<SdkLogLevel, string>? _sink = sink;

    public void Info(object? message) => Write(SdkLogLevel.Info, message);
    public void Warn(object? message) => Write(SdkLogLevel.Warn, message);
    public void Error(object? message) => Write(SdkLogLevel.Error, message);

    public override string ToString() => $"{_systemName}/{_moduleName}";

    private void Write(SdkLogLevel level, object? message)
    {
        var line = $"{SDK_LOG_PREFIX} level={level.ToString().ToUpperInvariant()} module={_moduleName} message={message}";
        if (_sink is not null) _sink(level, line);
        else (level == SdkLogLevel.Error ? Console.Error : Console.Out).WriteLine(line);
    }
}

/// <summary>Hosts with a log of their own give it as the sink.</summary>
public sealed class LoggerProvider(string? systemName, Action<SdkLogLevel, string>? sink = null)
{
    private readonly string? _systemName = systemName;
    private readonly Action<SdkLogLevel, string>? _sink = sink;

    public Logger GetLogger(string? moduleName) => new(_systemName, moduleName, _sink);
}
