namespace Vantora.Analytics;

using Vantora.Interop;
using Vantora.Runtime;

/// <summary>
/// The telemetry methods of the Java side. All are called on the main thread, with the activity of that moment first,
/// and no text ever arrives there as null.
/// </summary>
static class AndroidAnalyticsNativeInterop
{
    public const string BridgeClassName = "com.vantora.sdk.android.VantoraSdkAndroidBridge";

    public static string GetOrCreateDeviceId() => Call<string>("getOrCreateDeviceId") ?? "";

    public static string ReadStoredValue(string? key) => Call<string>("readStoredValue", key ?? "") ?? "";

    public static void WriteStoredValue(string? key, string? value) => Call<object>("writeStoredValue", key ?? "", value ?? "");

    public static IReadOnlyList<AnalyticsPendingMessage> GetPendingMessages() =>
        [.. (AnalyticsJson.Read<AnalyticsPendingMessage?[]>(Call<string>("getPendingMessages")) ?? []).OfType<AnalyticsPendingMessage>()];

    public static void SavePendingMessage(AnalyticsPendingMessage pendingMessage)
    {
        ArgumentNullException.ThrowIfNull(pendingMessage);
        Call<object>("savePendingMessage", pendingMessage.Key, pendingMessage.Payload, pendingMessage.RetryCount,
            pendingMessage.MessageType, pendingMessage.CorrelationId);
    }

    public static void UpdateRetryCount(string? key, int retryCount) => Call<object>("updateRetryCount", key ?? "", retryCount);

    public static void RemovePendingMessage(string? key) => Call<object>("removePendingMessage", key ?? "");

    public static AnalyticsSystemInfoSnapshot ReadSnapshot() =>
        AnalyticsJson.Read<AnalyticsSystemInfoSnapshot>(Call<string>("getSystemInfoSnapshot")) ?? new AnalyticsSystemInfoSnapshot();

    /// <summary>Whether the Java side keeps texts and knows its device at all; any failure is a no.</summary>
    public static bool SupportsNativeCapabilities()
    {
        try
        {
            var bridge = new JavaClass(BridgeClassName);
            return bridge.CallStatic<bool>("supportsNativeSqlite") && bridge.CallStatic<bool>("supportsNativeSystemInfo");
        }
        catch (Exception)
        {
            return false;
        }
    }

    static T? Call<T>(string method, params object[] args) => HollixMainThreadDispatcher.Invoke(() =>
    {
        using var activity = JavaRuntime.CurrentActivity();
        return new JavaClass(BridgeClassName).CallStatic<T>(method, [activity, .. args]);
    });
}
