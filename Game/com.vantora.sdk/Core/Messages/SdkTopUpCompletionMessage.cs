namespace Vantora.Core;

/// <summary>A page reported that coins were bought.</summary>
public class SdkTopUpCompletionMessage
{
    public string? Source { get; set; }
    public string? Path { get; set; }
    public string? OrderId { get; set; }
    public bool ShouldRefreshProfile { get; set; } = true;
    public DateTimeOffset ReceivedAt { get; set; } = DateTimeOffset.UtcNow;
}
