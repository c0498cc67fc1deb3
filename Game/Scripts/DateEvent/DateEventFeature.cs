namespace NSCopperKettle.Start;

using NSDateEvent;

static class DateEventFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(DateEventRepository)],
        Controllers = [typeof(DateEventController)],
        Views = [(ScreenLayer.Panels, "DateEventPanel")],
    };
}
