namespace NSShardsExchange.Model;

using NSCopperKettle.Model;
using NSIAP.Model;

/// <summary>An offer that is paid with shard dust.</summary>
public sealed class ShardDustOffer : Offer
{
    [AtLeast(1)] public int purchaseLimit;

    public int PurchaseLimit => purchaseLimit;
    public ShardDust ShardDustPrice => ShardDust.ValueOf(price);
}
