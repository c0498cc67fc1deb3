namespace NSShardsExchange.Save;

using NSCopperKettle.Model;
using NSShardsExchange.Model;

public sealed class ShardDustOffersHolder
{
    [Saved] List<string> purchasedOffers = [];
    [Saved] bool seen;
    [Saved] Timer? timer;

    public bool IsRefreshable => purchasedOffers.Count > 0;
    public bool Seen { get => seen; set => seen = value; }
    public Timer? Timer => timer;

    public void Reinstance() { }
    public void BuyOffer(ShardDustOffer offer) { }
    public int GetOfferPurchasedCount(ShardDustOffer offer) => 0;
    public void ClearOffers() { }
}
