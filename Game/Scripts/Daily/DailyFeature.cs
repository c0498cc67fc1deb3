namespace NSCopperKettle.Start;

using NSDaily;

static class DailyFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(DailyController)],
    };
}
