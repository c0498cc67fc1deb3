namespace Vantora.Analytics;

public enum AnalyticsBrowserLifecycleEventKind
{
    Focus,
    Blur,
    VisibilityChanged,
    PageHide,
}

public sealed class AnalyticsBrowserLifecycleEvent
{
    public AnalyticsBrowserLifecycleEventKind Kind { get; set; }
    /// <summary>The page's own word: "visible" or "hidden".</summary>
    public string? VisibilityState { get; set; }
}

public sealed class AnalyticsBrowserRuntimeInfoSnapshot
{
    public string? UserAgent { get; set; }
    public string? Language { get; set; }
    public string? Network { get; set; }
    public int ScreenWidth { get; set; }
    public int ScreenHeight { get; set; }
    public float DevicePixelRatio { get; set; }
}

public sealed class AnalyticsBrowserStorageEntry
{
    public string? Key { get; set; }
    public string? Value { get; set; }
}
