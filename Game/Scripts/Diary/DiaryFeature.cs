namespace NSCopperKettle.Start;

using NSDiary;

static class DiaryFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(GiftRepository)],
        Controllers = [typeof(DiaryController)],
    };
}
