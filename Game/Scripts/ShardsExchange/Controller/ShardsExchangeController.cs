namespace NSShardsExchange;

using NSCopperKettle.Base;
using NSCustomer;

public sealed class ShardsExchangeController : MonoController<ShardsExchangeController>
{
    public int GetShardDustsForHero(string heroId, int shardAmounts)
    {
        var rarity = CustomersRepository.Instance.GetByID(heroId)?.Rarity;
        return (int)MathF.Round((ShardsExchangeRepository.Instance.GetByID(rarity)?.Value ?? 0) * shardAmounts, MidpointRounding.ToEven);
    }
}
