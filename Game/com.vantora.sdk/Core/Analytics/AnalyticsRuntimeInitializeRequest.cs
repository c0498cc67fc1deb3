namespace Vantora.Analytics;

/// <summary>Everything one telemetry runtime is built from.</summary>
public sealed class AnalyticsRuntimeInitializeRequest
{
    /// <summary>A secret of the game: log lines show it only masked.</summary>
    public string? AppKey { get; set; }
    /// <summary>Replaces the default collector.</summary>
    public string? ApiUrl { get; set; }
    public bool IsEditor { get; set; }
    public bool IsDevelopmentBuild { get; set; }
    /// <summary>Writes a log line for every body sent and every answer.</summary>
    public bool EnableVerboseDiagnostics { get; set; }
    public string? AppName { get; set; }
    public string? AppVersion { get; set; }
    public string? PersistentDataPath { get; set; }
    public IAnalyticsNativeStore? NativeStore { get; set; }
    public IAnalyticsSystemInfoProvider? SystemInfoProvider { get; set; }
    public IAnalyticsBrowserCapabilityBridge? BrowserCapabilityBridge { get; set; }
}
