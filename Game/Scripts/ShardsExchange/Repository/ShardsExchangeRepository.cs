namespace NSShardsExchange;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Shard dust for one shard, by rarity.</summary>
public sealed class ShardsExchangeRepository : JsonRepository<ShardsExchangeRepository, KeyFloatPair>
{
    protected override string JsonFile() => "ShardsExchange/ShardsExchange.json";
}
