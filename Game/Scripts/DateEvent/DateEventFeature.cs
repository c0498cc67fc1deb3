namespace NSCopperKettle.Start;

using NSDateEvent;

static class DateEventFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(DateEventController)],
    };
}
