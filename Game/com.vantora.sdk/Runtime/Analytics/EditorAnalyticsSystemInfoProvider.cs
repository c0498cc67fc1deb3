namespace Vantora.Analytics;

/// <summary>The device as telemetry sees it from inside a tool around the game.</summary>
public sealed class EditorAnalyticsSystemInfoProvider : IAnalyticsSystemInfoProvider
{
    public AnalyticsSystemInfoSnapshot ReadSnapshot()
    {
        var snapshot = new AndroidAnalyticsSystemInfoProvider().ReadSnapshot();
        snapshot.AndroidId = snapshot.SystemUuid;
        snapshot.Density = 1;
        snapshot.DeviceBrand = "HollixEditor";
        return snapshot;
    }
}
