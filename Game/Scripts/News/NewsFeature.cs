namespace NSCopperKettle.Start;

using NSNews;

static class NewsFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(NewsRepository)],
        Controllers = [typeof(NewsController)],
        Views = [(ScreenLayer.Windows, "NewsPanel")],
    };
}
