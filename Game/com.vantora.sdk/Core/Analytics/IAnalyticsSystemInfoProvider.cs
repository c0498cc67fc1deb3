namespace Vantora.Analytics;

public interface IAnalyticsSystemInfoProvider
{
    AnalyticsSystemInfoSnapshot? ReadSnapshot();
}
