namespace NSShardsExchange;

using NSCopperKettle.Repository;
using NSShardsExchange.Model;

public sealed class ShardDustOffersRepository : JsonRepository<ShardDustOffersRepository, ShardDustOffer>
{
    protected override string JsonFile() => "ShardsExchange/ShardDustOffers.json";
}
