namespace NSCopperKettle.Start;

static class CounterScene
{
    public static readonly FeatureScene Main = new();
}
