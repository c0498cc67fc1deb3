namespace Vantora.Analytics;

/// <summary>An event whose send failed and that waits in the store for another try. No text is ever null.</summary>
public sealed class AnalyticsPendingMessage
{
    public string Key { get; set => field = value ?? ""; } = "";
    /// <summary>The complete body, sent again as it is.</summary>
    public string Payload { get; set => field = value ?? ""; } = "";
    /// <summary>Failed retries so far; the first send doesn't count.</summary>
    public int RetryCount { get; set; }
    public string MessageType { get; set => field = value ?? ""; } = "";
    public string CorrelationId { get; set => field = value ?? ""; } = "";

    public AnalyticsPendingMessage Clone() => (AnalyticsPendingMessage)MemberwiseClone();

    /// <summary>Events of one kind and correlation id share a key, so the store keeps only the latest of them.</summary>
    public static string BuildMessageKey(string? messageType, string? correlationId)
    {
        if (messageType?.Contains(':') == true)
            throw new ArgumentException("Analytics message type must not contain ':'.", nameof(messageType));

        var id = string.IsNullOrWhiteSpace(correlationId) ? Guid.NewGuid().ToString("N") : correlationId;
        return $"{messageType ?? "EVENT"}:{id}";
    }
}
