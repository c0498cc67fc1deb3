namespace Vantora.Analytics;

/// <summary>What the page around a browser build offers to telemetry. Events arrive on the main thread.</summary>
public interface IAnalyticsBrowserCapabilityBridge : IDisposable
{
    event Action<AnalyticsBrowserLifecycleEvent>? LifecycleEventReceived;

    Task<AnalyticsBrowserRuntimeInfoSnapshot?> GetRuntimeInfoAsync(CancellationToken cancellationToken);
    /// <summary>Null or empty when nothing is stored there.</summary>
    Task<string?> GetValueAsync(string storeName, string key, CancellationToken cancellationToken);
    Task<IReadOnlyList<AnalyticsBrowserStorageEntry>> GetAllAsync(string storeName, CancellationToken cancellationToken);
    Task SetValueAsync(string storeName, string key, string value, CancellationToken cancellationToken);
    Task RemoveValueAsync(string storeName, string key, CancellationToken cancellationToken);
    /// <summary>True when the page took the body over for sending.</summary>
    bool TrySendBeacon(string url, string payload);
}
