namespace NSShardsExchange.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSShardsExchange.Model;

/// <summary>The page that sells for shard dust. There is new stock every Monday, or at once for crystals.</summary>
public sealed class ShardDustOffersWindow : UIView
{
    [Authored] ShardsDustOfferView shardDustOfferView;
    [Authored] Button refreshShopBtn;
    [Authored] CurrencyView refreshCostTxt;
    [Authored] TimerTextView timerTextView;
    readonly List<ShardsDustOfferView> offers = [];

    static ShardsExchangeController Exchange => ShardsExchangeController.Instance;
    static ShardsExchangeSystem Row => ShardsExchangeSystemRepository.Instance.ShardsExchangeSystem;

    protected override void WhenCreated()
    {
        Exchange.Attach(this);
        refreshCostTxt.SetupMissingColor(Row.RefreshPrice);
    }

    public override void Show()
    {
        base.Show();
        Fill(shardDustOfferView, offers, ShardDustOffersRepository.Instance.GetAll(), (view, offer) => view.Setup(offer));
        Exchange.ShardDustOffersSeen();
        Refresh();
    }

    void Refresh()
    {
        if (Exchange.ShardDustOffersHolder.Timer is { } timer) timerTextView.Setup(timer);
        refreshShopBtn.Interactable = Exchange.ShardDustOffersHolder.IsRefreshable;
    }

    void OnTapRefresh() => Exchange.RefreshShop(Row.RefreshPrice);
    [ObserverMethod] void OnShardOfferBought(ShardDustOffer offer) => Refresh();

    [ObserverMethod]
    void OnShardDustOffersRefreshed()
    {
        // What comes while the page is open is seen.
        if (Object.Active) Exchange.ShardDustOffersSeen();
        Refresh();
    }
}
