namespace NSCopperKettle.Start;

using NSGameEvent;

static class GameEventFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(GameEventRepository)],
        Controllers = [typeof(GameEventController)],
        Views = [(ScreenLayer.Panels, "GameEventPanel")],
    };
}
