namespace NSCopperKettle.Start;

using NSNews;

static class NewsScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(NewsController)],
    };
}
