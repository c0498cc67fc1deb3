namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;

static class CurrenciesFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(TimeToCrystalRepository)],
        Controllers = [typeof(CurrenciesController)],
        Views = [(ScreenLayer.Counters, "Counters")],
    };
}
