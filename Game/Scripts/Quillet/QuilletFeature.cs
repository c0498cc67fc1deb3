namespace NSCopperKettle.Start;

using NSQuillet;

static class QuilletFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(QuilletConfigurationRepository)],
        Controllers = [typeof(QuilletController)],
        Views = [(ScreenLayer.Stories, "StoryScreen"), (ScreenLayer.Stories, "StoryDownloadWindow")],
    };
}
