namespace NSCopperKettle.Start;

using NSDiary;

static class DiaryFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(GirlRepository), typeof(GiftRepository)],
        Controllers = [typeof(DiaryController)],
        Views = [(ScreenLayer.Panels, "DiaryPanel"), (ScreenLayer.Panels, "GirlWindow")],
    };
}
