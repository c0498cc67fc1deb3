namespace Vantora.Core;

/// A page reported that coins were bought.
public class SdkTopUpCompletionMessage
{
    public string? Source { get; set; }
    public string? Path { get; set; }
    public string? OrderId { get; set; }
    public bool ShouldRefreshProfile { get; set; } = true;
    public DateTimeOffset ReceivedAt { get; set; } = DateTimeOffset.UtcNow;
}
