namespace CopperKettle.Tests.Store;

using NSIAP;
using NSIAP.Model;
using Backend = NSServer.Server;

public sealed class OfferTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("rich").OpenShop();

    public void Dispose() => game.Dispose();

    static IAPController Store => IAPController.Instance;
    static Offer Row(string id) => OfferRepository.Instance.GetByID(id)!;
    static int CrystalsIn(string id) => Row(id).Rewards[0].GetRewardAmount();

    [Theory]
    [InlineData(499, 0, "VCoin", 1, "329")]
    [InlineData(499, 300, "VCoin", 1, "300")]
    [InlineData(499, 0, "", 1, "499")]
    [InlineData(499, 0, "USD", 1, "4.99 USD")]
    [InlineData(250, 0, "GBP", 1, "2 GBP")]
    [InlineData(350, 0, "GBP", 1, "4 GBP")]
    [InlineData(0, 0, "USD", 1, "Free")]
    public void Prices_read_in_the_players_currency(int cents, int coins, string currency, float modifier, string label)
    {
        Backend.Player!.SetCurrency(currency, modifier);
        Assert.Equal(label, new Offer { price = cents, vcoinPrice = coins }.LocalizedPrice);
    }

    [Fact]
    public void Patrons_get_more_crystals_however_often_they_become_one()
    {
        var before = CrystalsIn("Crystals 330");
        for (var i = 0; i < 2; i++) Store.SubscriptionOfferHolder.StartSubscription(3600);
        Assert.Equal(before * 6 / 5, CrystalsIn("Crystals 330"));
        game.CloseAndPlayOn(later: TimeSpan.FromMinutes(10));
        game.OpenShop();
        Assert.Equal(before * 6 / 5, CrystalsIn("Crystals 330"));
        game.Skip(TimeSpan.FromHours(1));
        game.Run(1);
        Assert.Equal((before, false), (CrystalsIn("Crystals 330"), Store.SubscriptionOfferHolder.IsSubscribed));
    }

    [Fact]
    public void The_gift_for_the_first_purchase_comes_once_and_counts_as_none()
    {
        Store.GetFirstTimeOffer();
        Assert.Equal(0, Store.IapHolder.BoughtOffersCount);
        Store.BuyOffer(Row("Crystals 60"));
        for (var i = 0; i < 2; i++) Store.GetFirstTimeOffer();
        Assert.Equal((1, 1, 99), (Store.IapHolder.GetOfferBoughtCount("Thank You"), Store.IapHolder.BoughtOffersCount, Store.IapHolder.KestraGoldSpent));
    }

    [Fact]
    public void After_the_last_gift_of_a_page_the_next_press_buys_nothing_else()
    {
        Store.BuyOffer(Row("Crystals 60"));
        game.Run(1);
        game.CloseWindows();
        game.Tap("StoreColumn/store");
        game.Tap("StorePanel/firstTimeOfferButton");
        game.Tap("StorePanel/claimButton");
        game.Run(0.35);
        Assert.True(game.IsShown("StorePanel/firstTimeOfferWindow") && !game.IsShown("StorePanel/locked"));
        game.Until(() => game.IsShown("ItemsReceived/content"), "the gift");
        game.Run(0.5);
        Assert.False(game.IsShown("StorePanel/firstTimeOfferWindow"));
    }

    [Fact]
    public void A_page_whose_last_offer_is_bought_gives_way_at_once()
    {
        Store.OpenPrerequisiteOffersWindow();
        game.Run(0.5);
        Store.BuyOffer(Row("Grand Opening"));
        game.Run(0.1);
        Assert.True(game.IsShown("StorePanel/dailyCollectionOffersWindow"));
    }

    /// <summary>An error that reached the payment would have it granted again at the next start.</summary>
    [Fact]
    public void Who_hears_of_a_purchase_and_fails_costs_the_player_nothing()
    {
        Store.Attach(new Clumsy());
        Store.BuyOffer(Row("Crystals 60"));
        Assert.True(Store.IapHolder.IsOfferBought("Crystals 60"));
        Assert.Contains(game.Complaints, line => line.Contains("clumsy"));
    }

    sealed class Clumsy : NSCopperKettle.Base.IObserver
    {
        [NSCopperKettle.Base.ObserverMethod] void OnBuyOffer(Offer offer) => throw new InvalidOperationException("clumsy");
    }
}
