namespace NSCopperKettle.Repository;

using NSShardsExchange.Model;

public sealed class ShardsExchangeSystemRepository : JsonRepository<ShardsExchangeSystemRepository, ShardsExchangeSystem>
{
    protected override string JsonFile() => "ShardsExchange/ShardsExchangeSystem.json";

    public ShardsExchangeSystem ShardsExchangeSystem => GetFirst() ?? new();
}
