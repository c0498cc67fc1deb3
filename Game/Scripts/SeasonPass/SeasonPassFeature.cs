namespace NSCopperKettle.Start;

using NSSeasonPass;

static class SeasonPassFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(SeasonPassRepository)],
        Controllers = [typeof(SeasonPassController)],
        Views = [(ScreenLayer.Panels, "SeasonPassPanel")],
    };
}
