namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;

static class CurrenciesScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(TimeToCrystalRepository)],
        Controllers = [typeof(CurrenciesController)],
        Views = [(ScreenLayer.Counters, "Counters")],
    };
}
