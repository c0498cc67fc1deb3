namespace Vantora.Analytics;

/// <summary>A pending message as stores write it in JSON; the members' names and order are the file's.</summary>
sealed class PendingMessageDto
{
    public string? key;
    public string? payload;
    public int retryCount;
    public string? messageType;
    public string? correlationId;

    public static PendingMessageDto From(AnalyticsPendingMessage message) => new()
    {
        key = message.Key ?? "",
        payload = message.Payload ?? "",
        retryCount = message.RetryCount,
        messageType = message.MessageType ?? "",
        correlationId = message.CorrelationId ?? "",
    };

    public AnalyticsPendingMessage ToMessage() => new()
    {
        Key = key ?? "",
        Payload = payload ?? "",
        RetryCount = retryCount,
        MessageType = messageType ?? "",
        CorrelationId = correlationId ?? "",
    };
}
