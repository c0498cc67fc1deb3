namespace Vantora.Analytics;

/// <summary>Telemetry's state as the Java side keeps it.</summary>
public sealed class AndroidAnalyticsNativeStore : IAnalyticsNativeStore
{
    public string GetOrCreateDeviceId() => AndroidAnalyticsNativeInterop.GetOrCreateDeviceId();
    public string ReadValue(string? key) => AndroidAnalyticsNativeInterop.ReadStoredValue(key);
    public void WriteValue(string? key, string? value) => AndroidAnalyticsNativeInterop.WriteStoredValue(key, value);
    public IReadOnlyList<AnalyticsPendingMessage> GetPendingMessages() => AndroidAnalyticsNativeInterop.GetPendingMessages();

    public void SavePendingMessage(AnalyticsPendingMessage pendingMessage) =>
        AndroidAnalyticsNativeInterop.SavePendingMessage(pendingMessage);

    public void UpdateRetryCount(string? key, int retryCount) => AndroidAnalyticsNativeInterop.UpdateRetryCount(key, retryCount);
    public void RemovePendingMessage(string? key) => AndroidAnalyticsNativeInterop.RemovePendingMessage(key);
}

public sealed class AndroidAnalyticsNativeSystemInfoProvider : IAnalyticsSystemInfoProvider
{
    public AnalyticsSystemInfoSnapshot ReadSnapshot() => AndroidAnalyticsNativeInterop.ReadSnapshot();
}
