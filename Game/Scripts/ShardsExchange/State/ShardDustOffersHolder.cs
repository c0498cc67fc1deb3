namespace NSShardsExchange.Save;

public sealed class ShardDustOffersHolder;
