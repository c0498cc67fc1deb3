namespace NSCopperKettle.Start;

using NSCounter;

static class CounterScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(CounterRepository)],
        Controllers = [typeof(CounterController)],
    };
}
