namespace NSCopperKettle.Start;

using NSTappingEvent;

static class TappingEventFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(TappingEventRepository)],
        Controllers = [typeof(TappingEventController)],
        Views = [(ScreenLayer.Panels, "TappingEventPanel")],
    };
}
