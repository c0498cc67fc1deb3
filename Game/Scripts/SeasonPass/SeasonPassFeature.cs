namespace NSCopperKettle.Start;

using NSSeasonPass;

static class SeasonPassFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(SeasonPassController)],
    };
}
