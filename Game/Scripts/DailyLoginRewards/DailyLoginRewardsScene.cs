namespace NSCopperKettle.Start;

using NSDailyLogin;

static class DailyLoginRewardsScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(DailyLoginRewardsRepository)],
        Controllers = [typeof(DailyLoginRewardsController)],
    };
}
