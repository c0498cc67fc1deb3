namespace NSCopperKettle.Start;

using NSShardsExchange;

static class ShardsExchangeFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ShardsExchangeRepository)],
        Controllers = [typeof(ShardsExchangeController)],
    };
}
