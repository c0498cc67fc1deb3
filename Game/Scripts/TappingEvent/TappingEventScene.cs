namespace NSCopperKettle.Start;

using NSTappingEvent;

static class TappingEventScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(TappingEventController)],
    };
}
