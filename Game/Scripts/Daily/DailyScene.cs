namespace NSCopperKettle.Start;

using NSDaily;

static class DailyScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(DailyController)],
    };
}
