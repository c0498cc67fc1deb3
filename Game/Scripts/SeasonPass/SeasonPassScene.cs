namespace NSCopperKettle.Start;

using NSSeasonPass;

static class SeasonPassScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(SeasonPassController)],
    };
}
