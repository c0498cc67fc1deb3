namespace Vantora.Analytics;

using Vantora.Interop;

/// <summary>
/// Stands in for telemetry's Java class on a desktop: its state is a file, and every id it tells is one random name.
/// </summary>
public sealed class DesktopTelemetryBridge(string storePath) : IJavaStandIn
{
    public const string ClassName = AndroidAnalyticsNativeInterop.BridgeClassName;

    // Opened at the first call: a file that can't be read is telemetry's trouble, not that of the program's start.
    readonly Lazy<AndroidAnalyticsManagedStore> _store =
        new(() => AndroidAnalyticsManagedStore.OpenOrReplace(storePath), LazyThreadSafetyMode.PublicationOnly);

    public object? Call(string method, object?[] args)
    {
        switch (method, args)
        {
            case ("getOrCreateDeviceId", [_]):
                return _store.Value.GetOrCreateDeviceId();
            case ("readStoredValue", [_, string key]):
                return _store.Value.ReadValue(key);
            case ("writeStoredValue", [_, string key, string value]):
                _store.Value.WriteValue(key, value);
                return null;
            case ("getPendingMessages", [_]):
                return AnalyticsJson.Write(_store.Value.GetPendingMessages());
            case ("savePendingMessage", [_, string key, string payload, int retryCount, string messageType, string correlationId]):
                _store.Value.SavePendingMessage(new AnalyticsPendingMessage
                {
                    Key = key,
                    Payload = payload,
                    RetryCount = retryCount,
                    MessageType = messageType,
                    CorrelationId = correlationId,
                });
                return null;
            case ("updateRetryCount", [_, string key, int retryCount]):
                _store.Value.UpdateRetryCount(key, retryCount);
                return null;
            case ("removePendingMessage", [_, string key]):
                _store.Value.RemovePendingMessage(key);
                return null;
            case ("getSystemInfoSnapshot", [_]):
                return AnalyticsNativeParityCoordinator.SerializeSystemSnapshot(ReadSnapshot());
            case ("supportsNativeSqlite" or "supportsNativeSystemInfo", []):
                return true;
            default:
                throw new JavaException($"{ClassName} has no '{method}' with {args.Length} such arguments.");
        }
    }

    AnalyticsSystemInfoSnapshot ReadSnapshot()
    {
        var snapshot = new AndroidAnalyticsSystemInfoProvider().ReadSnapshot();
        snapshot.AndroidId = snapshot.DeviceId = snapshot.SystemUuid = _store.Value.GetOrCreateDeviceId();
        return snapshot;
    }
}
