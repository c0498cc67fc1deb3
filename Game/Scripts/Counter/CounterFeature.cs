namespace NSCopperKettle.Start;

using NSCounter;

static class CounterFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(CounterRepository)],
        Controllers = [typeof(CounterController)],
    };
}
