namespace Vantora.Analytics;

using System.Text.Json.Serialization;

/// <summary>An event in the page's retry list; the members' names and order are the stored text's.</summary>
public sealed class AnalyticsWebGlRetryEntry
{
    /// <summary>Failed tries since it entered the list.</summary>
    [JsonPropertyName("count")]
    public int Count { get; set; }

    [JsonPropertyName("createTime")]
    public long CreateTime { get; set; }

    [JsonPropertyName("data")]
    public string? Data { get; set; }
}
