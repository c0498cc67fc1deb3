namespace NSCopperKettle.Start;

using NSDailyLogin;

static class DailyLoginRewardsFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(DailyLoginRewardsRepository)],
        Controllers = [typeof(DailyLoginRewardsController)],
        Views = [(ScreenLayer.Popups, "DailyLoginRewardsPanel")],
    };
}
