namespace NSCopperKettle.Start;

using NSTappingEvent;

static class TappingEventFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(TappingEventController)],
    };
}
