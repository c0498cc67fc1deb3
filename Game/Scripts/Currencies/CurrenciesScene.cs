namespace NSCopperKettle.Start;

static class CurrenciesScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(CurrenciesController)],
    };
}
