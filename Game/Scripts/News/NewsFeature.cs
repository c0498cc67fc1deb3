namespace NSCopperKettle.Start;

using NSNews;

static class NewsFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(NewsController)],
    };
}
