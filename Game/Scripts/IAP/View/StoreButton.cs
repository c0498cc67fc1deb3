namespace NSIAP.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSShardsExchange;

/// <summary>The way into the store. Its dot stays until every page with new offers has been seen.</summary>
public sealed class StoreButton : UIView
{
    [Authored] Dot dot;

    protected override void WhenCreated() => dot.Ask(() =>
        Sign.Teal(!IAPController.Instance.CollectionOffersHolder.Seen || !ShardsExchangeController.Instance.ShardDustOffersHolder.Seen));

    void OnTap() => IAPController.Instance.OpenCollectionsOffersWindow();
}
