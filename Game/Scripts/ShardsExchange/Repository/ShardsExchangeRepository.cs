namespace NSShardsExchange;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Shard dust for one shard, by rarity.</summary>
public sealed class ShardsExchangeRepository : JsonRepository<ShardsExchangeRepository, KeyFloatPair>
{
    protected override string JsonFile() => "ShardsExchange/ShardsExchange.json";
}
