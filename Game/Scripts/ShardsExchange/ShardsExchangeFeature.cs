namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;
using NSShardsExchange;

static class ShardsExchangeFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ShardsExchangeRepository), typeof(ShardDustOffersRepository), typeof(ShardsExchangeSystemRepository)],
        Controllers = [typeof(ShardsExchangeController)],
    };
}
