namespace NSAnalytics.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Counts what the player did.</summary>
public sealed class AnalyticsHolder
{
    public void Reinstance() { }
}
