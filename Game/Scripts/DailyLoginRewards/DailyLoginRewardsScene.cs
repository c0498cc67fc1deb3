namespace NSCopperKettle.Start;

using NSDailyLogin;

static class DailyLoginRewardsScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(DailyLoginRewardsController)],
    };
}
