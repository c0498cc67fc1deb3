namespace NSCopperKettle.Start;

using NSDiary;

static class DiaryScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(GiftRepository)],
        Controllers = [typeof(DiaryController)],
    };
}
