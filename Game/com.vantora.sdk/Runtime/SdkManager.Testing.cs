namespace Vantora;

using Vantora.Analytics;

public sealed partial class SdkManager
{
    /// <summary>For test automation: the device as telemetry tells it. False before the start and when it can't be read.</summary>
    public bool TryReadAnalyticsSystemInfoSnapshotForAutomation(out AnalyticsSystemInfoSnapshot snapshot)
    {
        if (IsInitialized && _analyticsAdapter is { } telemetry)
            return telemetry.TryReadSystemInfoSnapshotForAutomation(out snapshot);
        snapshot = new AnalyticsSystemInfoSnapshot();
        return false;
    }
}
