namespace Vantora.Analytics;

/// <summary>An event in the page's retry list; the members' order is the stored text's.</summary>
public sealed class AnalyticsWebGlRetryEntry
{
    /// <summary>Failed tries since it entered the list.</summary>
    public int Count { get; set; }
    public long CreateTime { get; set; }
    public string? Data { get; set; }
}
