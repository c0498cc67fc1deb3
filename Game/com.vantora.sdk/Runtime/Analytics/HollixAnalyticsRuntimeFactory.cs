namespace Vantora.Analytics;

using Hollix;
using Vantora.Core;
using Vantora.Runtime;

public sealed class HollixAnalyticsRuntimeFactory : IAnalyticsRuntimeFactory
{
    readonly INetworkRequestBridge _networkRequestBridge;

    public HollixAnalyticsRuntimeFactory(INetworkRequestBridge networkRequestBridge)
    {
        ArgumentNullException.ThrowIfNull(networkRequestBridge);
        _networkRequestBridge = networkRequestBridge;
    }

    public IAnalyticsRuntime Create(AnalyticsRuntimeInitializeRequest request)
    {
        ArgumentNullException.ThrowIfNull(request);
        return HollixMainThreadDispatcher.Invoke(() =>
        {
            request.AppName = App.ProductName;
            request.AppVersion = App.Version;
            request.PersistentDataPath = App.DataFolder;
            request.NativeStore = App.IsEditor ? new EditorAnalyticsMemoryStore() : new AndroidAnalyticsNativeStore();
            request.SystemInfoProvider = CreateSystemInfoProviderForCurrentPlatform();
            return new AnalyticsClient(request, _networkRequestBridge);
        });
    }

    /// <summary>What telemetry would tell of this device; false when it can't be read.</summary>
    public static bool TryReadSystemInfoSnapshotForDiagnostics(out AnalyticsSystemInfoSnapshot snapshot)
    {
        try
        {
            snapshot = HollixMainThreadDispatcher.Invoke(() => CreateSystemInfoProviderForCurrentPlatform().ReadSnapshot())
                ?? new AnalyticsSystemInfoSnapshot();
            return true;
        }
        catch (Exception)
        {
            snapshot = new AnalyticsSystemInfoSnapshot();
            return false;
        }
    }

    static IAnalyticsSystemInfoProvider CreateSystemInfoProviderForCurrentPlatform() =>
        App.IsEditor ? new EditorAnalyticsSystemInfoProvider() : new AndroidAnalyticsNativeSystemInfoProvider();
}
