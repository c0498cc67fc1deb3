namespace NSCopperKettle.Start;

using NSDateEvent;

static class DateEventScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(DateEventController)],
    };
}
