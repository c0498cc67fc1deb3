namespace NSCopperKettle.Start;

static class FlirtFeature
{
    public static readonly Feature Main = new()
    {
        Views = [(ScreenLayer.Popups, "FlirtSceneRevealView")],
    };
}
