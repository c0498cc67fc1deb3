namespace NSCopperKettle.Start;

using NSGameEvent;

static class GameEventScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(GameEventController)],
    };
}
