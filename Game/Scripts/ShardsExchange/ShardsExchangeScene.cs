namespace NSCopperKettle.Start;

using NSShardsExchange;

static class ShardsExchangeScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(ShardsExchangeRepository)],
        Controllers = [typeof(ShardsExchangeController)],
    };
}
