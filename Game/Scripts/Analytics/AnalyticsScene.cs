namespace NSCopperKettle.Start;

static class AnalyticsScene
{
    public static readonly FeatureScene Main = new();
}
