namespace NSCopperKettle.Start;

using NSWheelRollEvent;

static class WheelRollEventFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(WheelRollEventRepository)],
        Controllers = [typeof(WheelRollEventController)],
        Views = [(ScreenLayer.Panels, "WheelRollEventPanel")],
    };
}
