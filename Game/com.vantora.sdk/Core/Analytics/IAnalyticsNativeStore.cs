namespace Vantora.Analytics;

/// <summary>
/// Telemetry's lasting state: a device id, texts by key, and the events that wait to be sent again.
/// Keys are compared exactly; a null key counts as the empty one.
/// </summary>
public interface IAnalyticsNativeStore
{
    /// <summary>The same id at every call, made at the first.</summary>
    string GetOrCreateDeviceId();
    /// <summary>The empty text when nothing was written under the key.</summary>
    string ReadValue(string? key);
    void WriteValue(string? key, string? value);
    /// <summary>Copies, in stored order.</summary>
    IReadOnlyList<AnalyticsPendingMessage> GetPendingMessages();
    /// <summary>Replaces the message of the same key in its place, or adds it at the end.</summary>
    void SavePendingMessage(AnalyticsPendingMessage pendingMessage);
    void UpdateRetryCount(string? key, int retryCount);
    void RemovePendingMessage(string? key);
}
