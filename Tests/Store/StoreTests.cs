namespace CopperKettle.Tests.Store;

using NSChainOffer;
using NSChainOffer.View;
using NSCopperKettle.Model;
using NSIAP;
using NSIAP.View;
using NSLocalization.Model;
using NSQuillet;
using NSShardsExchange;
using NSShardsExchange.View;
using Vantora.Pages;

/// <summary>Buying as players do it: with buttons, and with a program that may end at any moment.</summary>
public sealed class StoreTests
{
    static IAPController Store => IAPController.Instance;
    static long Held(string currency) => CurrenciesController.Instance.GetValue(currency);

    static HeadlessGame Shop(int coins = 1000, string name = "Ada", DateTime? date = null) =>
        HeadlessGame.Start(Profiles.Make("rich", date: date) with { Coins = coins, Name = name }, date: date).OpenShop();

    static void OpenCrystals(HeadlessGame game)
    {
        game.Tap("CrystalView/buy");
        game.Run(0.5);
    }

    [Fact]
    public void A_fair_that_begins_while_the_game_is_open_has_its_page()
    {
        using var game = Shop(date: new DateTime(2035, 6, 13, 10, 0, 0, DateTimeKind.Utc));
        game.Tap("StoreColumn/store");
        Assert.DoesNotContain("June fair", game.Text("StorePanel"));
        game.Press(Key.Escape);
        game.Skip(TimeSpan.FromDays(1));
        Assert.Null(WayHome.Return(game));
        game.Tap("StoreColumn/store");
        Assert.Contains("June fair", game.Text("StorePanel"));
    }

    [Fact]
    public void Whoever_still_reads_about_the_trail_at_midnight_hears_of_the_fair_that_begins()
    {
        using var game = Shop(date: new DateTime(2035, 5, 12, 12, 0, 0, DateTimeKind.Utc));
        game.CloseAndPlayOn(new TimeSpan(1, 11, 50, 0));
        game.OpenShop();
        game.Until(() => game.IsShown("DailyLoginRewardsPanel/content"), "the gift of the day");
        game.Press(Key.Escape);
        game.Until(() => game.IsShown("ChainOfferPanel/content"), "the trail");
        game.Skip(TimeSpan.FromMinutes(11));
        game.CloseWindowsOver("ChainOfferPanel");
        game.Press(Key.Escape);
        game.Run(0.5);
        Assert.True(game.IsShown("ShopPromotionsPanel/content"));
        game.Press(Key.Escape);
        game.CloseWindows();
        game.Run(3);
        Assert.False(game.IsShown("ChainOfferPanel/content") || game.IsShown("ShopPromotionsPanel/content"));
    }

    static void TapPack(HeadlessGame game, int size)
    {
        game.Tap(Scenes.All<CrystalOfferCard>().Where(card => card.Object.Active).ElementAt(size).Object.Find("buy")!);
        game.Until(() => game.IsShown("VantoraDialog/content"), "an answer");
    }

    static void Confirm(HeadlessGame game) => game.Tap("VantoraDialog/confirmButton");

    /// <summary>To the moment in which the coins are gone, and not a frame further.</summary>
    static void Pay(HeadlessGame game)
    {
        var (send, isPaid) = (Web.Sender, false);
        Web.Sender = async (request, cancel) =>
        {
            await send(request, cancel);
            isPaid |= request.Method == "POST" && request.Url.EndsWith("/purchase");
        };
        Confirm(game);
        game.Until(() => isPaid, "the payment");
        Web.Sender = send;
    }

    static void CloseNotes(HeadlessGame game)
    {
        game.Run(1);
        game.CloseWindows();
    }

    [Fact]
    public void A_pack_is_refused_bought_and_bought_again_at_its_usual_size()
    {
        using var game = Shop();
        var crystals = Held(Crystal.Id);
        OpenCrystals(game);
        Assert.Contains("Nothing is charged", game.Text("GachaPanel/crystalWindow"));
        TapPack(game, 0);
        game.Tap("VantoraDialog/cancelButton");
        Assert.Equal(crystals, Held(Crystal.Id));
        TapPack(game, 0);
        Confirm(game);
        game.Until(() => Held(Crystal.Id) == crystals + 120, "twice as much, the first time");
        CloseNotes(game);
        OpenCrystals(game);
        TapPack(game, 0);
        Confirm(game);
        game.Until(() => Held(Crystal.Id) == crystals + 180, "the usual pack");
        game.AssertNoComplaints();
    }

    /// <summary>The counters leave room for the button, whatever lies behind.</summary>
    [Fact]
    public void Whoever_looks_for_crystals_in_the_store_gets_out_again()
    {
        using var game = Shop();
        game.Tap("BottomMenu/craft");
        game.Run(0.5);
        OpenCrystals(game);
        Assert.False(game.IsShown("ResearchScrollView"), "it counts for crafting only");
        game.Press(Key.Escape);
        game.Tap("StoreColumn/store");
        game.Run(0.5);
        game.Tap("StorePanel/shardDustExchangeButton");
        OpenCrystals(game);
        Assert.False(game.IsShown("ShardDustView"), "it counts for its own page only");
        game.Tap("GachaPanel/closeButton");
        game.Run(0.5);
        Assert.Null(Keys.TopWindow);
        game.Tap("TopMenu/menu");
        game.AssertNoComplaints();
    }

    [Fact]
    public void A_guest_links_an_account_first()
    {
        using var game = Shop(name: "");
        OpenCrystals(game);
        TapPack(game, 0);
        Assert.Contains("account", game.Text("VantoraDialog/infoText"));
        Confirm(game);
        game.Until(() => Scenes.Find<PageView>()?.Name == "guest", "the page for accounts");
        var (page, crystals) = (game.Find<PageView>(), Held(Crystal.Id));
        page.Type("name", "Golden Ladle");
        page.Type("password", "sesame seeds");
        page.Press("bind");
        game.Until(() => Scenes.Find<PageView>() == null, "the shop");
        game.Until(() => Web.Running == 0, "all answers");
        TapPack(game, 0);
        Confirm(game);
        game.Until(() => Held(Crystal.Id) == crystals + 120, "the crystals");
        game.AssertNoComplaints();
    }

    [Fact]
    public void Missing_coins_can_be_had_at_once()
    {
        using var game = Shop(coins: 10);
        var crystals = Held(Crystal.Id);
        OpenCrystals(game);
        TapPack(game, 0);
        Confirm(game);
        game.Until(() => Scenes.Find<PageView>()?.Name == "top-up", "the page for coins");
        game.Find<PageView>().Press("buy:330");
        game.Until(() => Scenes.Find<PageView>()?.Name == "thank-you", "the coins");
        game.Press(Key.Escape);
        game.Until(() => Scenes.Find<PageView>() == null, "the shop");
        TapPack(game, 0);
        Confirm(game);
        game.Until(() => Held(Crystal.Id) == crystals + 120, "the crystals");
        game.AssertNoComplaints();
    }

    /// <summary>At any moment after the coins are gone.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void What_was_paid_for_comes_once_though_the_program_dies(int moment)
    {
        using var game = Shop();
        var crystals = Held(Crystal.Id);
        OpenCrystals(game);
        TapPack(game, 0);
        Pay(game);
        if (moment >= 1) game.Until(() => Held(Crystal.Id) > crystals, "the crystals");
        if (moment == 2) game.Until(() => GameHost.IsSaved && Web.Running == 0, "the claim");
        for (var i = 0; i < 2; i++)
        {
            game.KillAndPlayOn();
            game.OpenShop();
            game.Until(() => Held(Crystal.Id) == crystals + 120, "the crystals");
            game.Until(() => Web.Running == 0, "all answers");
            Assert.Equal((crystals + 120, 1), (Held(Crystal.Id), Store.IapHolder.GetOfferBoughtCount("First Crystals 60")));
        }
    }

    [Fact]
    public void Energy_that_would_not_fit_says_so_before_it_is_taken()
    {
        using var game = Shop();
        CurrenciesController.Instance.Take(Energy.ValueOf(12));
        Store.OpenCollectionsOffersWindow();
        game.Run(1);
        Pointer.Move(HeadlessGame.PlaceOf(Scenes.All<CollectionOfferRewardView>().First(reward => reward.Object.Active).Object));
        game.Run(1);
        Assert.Equal("18 energy wouldn't fit now", game.Text("TooltipView"));
    }

    [Fact]
    public void What_arrives_during_a_story_is_shown_after_it()
    {
        using var game = Shop();
        QuilletController.Instance.StartStory("Maren_1", isCancelable: true);
        game.Run(3);
        Store.BuyOffer(OfferRepository.Instance.GetByID("Harbour Treasure")!);
        game.Run(3);
        Assert.False(game.IsShown("FlirtSceneRevealView/content") || game.IsShown("ItemsReceived/content"));
        game.SkipStory();
        game.Until(() => game.IsShown("FlirtSceneRevealView/skipButton"), "the heroine");
        game.Press(Key.Escape);
        game.Run(1);
        Assert.True(game.IsShown("ItemsReceived/content"));
        game.AssertNoComplaints();
    }

    /// <summary>Bought at three in the afternoon for thirty days; looked after three days later at four.</summary>
    [Fact]
    public void Gifts_of_days_away_are_there_at_the_next_start()
    {
        using var game = Shop(coins: 2000, date: new DateTime(2035, 5, 16, 15, 0, 0));
        game.Tap("BottomMenu/gacha");
        game.Tap("GachaPanel/monthlyPage");
        game.Tap(Scenes.All<MonthlyOfferCard>().Last(card => card.Object.Active).Object.Find("buy")!);
        game.Until(() => game.IsShown("VantoraDialog/content"), "the question");
        Confirm(game);
        game.Until(() => Store.MonthlyOfferHolder.MonthlyOfferInstances.Count == 1, "the gifts");
        game.Until(() => GameHost.IsSaved, "the save");
        var crystals = Held(Crystal.Id);
        game.KillAndPlayOn(later: new TimeSpan(3, 1, 0, 0));
        game.OpenShop().Run(2);
        var gifts = Store.MonthlyOfferHolder.MonthlyOfferInstances.Single();
        Assert.Equal((crystals + 75, 27), (Held(Crystal.Id), gifts.RewardsCount));
        Assert.Contains("A month of gifts", game.Text("ItemsReceived"));
        game.Skip(TimeSpan.FromHours(8.1));
        game.Run(1);
        Assert.Equal((crystals + 100, 26), (Held(Crystal.Id), gifts.RewardsCount));

        // Whoever comes back when the thirty days are long over gets the rest.
        game.CloseAndPlayOn(later: TimeSpan.FromDays(50));
        game.OpenShop().Run(2);
        Assert.Equal((crystals + 30 * 25, 30), (Held(Crystal.Id), Held(GachaCrystal.Id)));
        Assert.Empty(Store.MonthlyOfferHolder.MonthlyOfferInstances);
    }

    /// <summary>The program dies after each payment. A free step that wasn't saved is open again, and its gifts are gone.</summary>
    [Fact]
    public void A_chain_is_walked_to_its_end()
    {
        using var game = Shop();
        var (crystals, payments) = (Held(Crystal.Id), 0);
        while (game.IsShown("StoreColumn/chain"))
        {
            game.Tap("StoreColumn/chain");
            game.Run(0.5);
            game.Tap(Scenes.All<ChainOfferStepView>().Select(step => step.Object.Find("actionButton")!)
                .First(button => button.Active && button.Require<Button>().Interactable));
            game.Run(0.5);
            if (game.IsShown("ItemsReceived/content"))
            {
                CloseNotes(game);
                continue;
            }
            game.Until(() => game.IsShown("VantoraDialog/content"), "the question");
            Pay(game);
            game.KillAndPlayOn();
            game.OpenShop();
            game.Until(() => Store.IapHolder.BoughtOffersCount == payments + 1, "what was paid for");
            game.Until(() => GameHost.IsSaved, "the save");
            payments++;
            CloseNotes(game);
        }
        Assert.Equal((2, crystals + 273), (payments, Held(Crystal.Id)));
        Assert.Equal(1000 - 65 - 197, NSVantora.VantoraController.GetOrCreate().User!.Value.Coins);
        game.AssertNoComplaints();
    }

    [Fact]
    public void What_a_table_has_wrong_or_more_stops_nobody()
    {
        using var game = Shop();
        OfferRepository.Instance.GetByID("First Crystals 60")!.localizations = [new LocalizedLabel { localizationId = "Patron's Pass_Title", fontSize = 32 }];
        OpenCrystals(game);
        Assert.Contains("Patron's pass", game.Text("GachaPanel/crystalWindow"));
        game.CloseWindows();

        var (step, crystals) = (ChainOfferController.Instance.GetChainOffersToShow()[0].Steps[0], Held(Crystal.Id));
        step.rewards = [new("MoonReward", "3"), .. step.rewards];
        game.Tap("StoreColumn/chain");
        game.Run(0.5);
        game.Tap(Scenes.All<ChainOfferStepView>().First(view => view.Object.Active).Object.Find("actionButton")!);
        CloseNotes(game);
        Assert.Equal(crystals + 3, Held(Crystal.Id));
        Assert.Contains("MoonReward", Assert.Single(game.Complaints));
    }

    [Fact]
    public void Nobody_is_sold_dust_for_more_dust()
    {
        using var game = Shop();
        void OpenDust()
        {
            game.CloseWindows();
            game.Tap("StoreColumn/store");
            game.Tap("StorePanel/shardDustExchangeButton");
        }
        OpenDust();
        Assert.DoesNotContain("She has all her shards", game.Text("StorePanel"));
        while (!NSQuest.QuestController.Instance.IsQuestHeroShardsMaxed("Maren")) NSQuest.QuestController.Instance.ClaimHeroShardReward("Maren", "Maren", 50, false);
        OpenDust();
        Assert.Contains("She has all her shards", game.Text("StorePanel"));
    }

    /// <summary>Dust and shards change together, or neither does.</summary>
    [Fact]
    public void Shard_dust_is_exchanged_whole_or_not_at_all()
    {
        using var game = Shop();
        CurrenciesController.Instance.Put(ShardDust.ValueOf(60));
        game.CloseAndPlayOn();
        game.OpenShop();
        (long, long, int) State() => (Held(ShardDust.Id), Held(GachaCrystal.Id), ShardsExchangeController.Instance.ShardDustOffersHolder
            .GetOfferPurchasedCount(ShardDustOffersRepository.Instance.GetByID("Dust Wish")!));
        void Exchange()
        {
            if (!game.IsShown("StorePanel/content")) game.Tap("StoreColumn/store");
            game.Tap("StorePanel/shardDustExchangeButton");
            game.Tap(Scenes.All<ShardsDustOfferView>().Where(offer => offer.Object.Active).ElementAt(3).Object.Find("currencyPrice")!);
            game.Run(0.5);
            game.Tap("BuyQuestionWindow/price");
            game.Run(0.5);
            game.Press(Key.Escape);
            game.Run(0.5);
        }
        Exchange();
        Assert.Equal((45, 1, 1), State());
        game.KillAndPlayOn();
        game.OpenShop();
        Assert.Equal((60, 0, 0), State());
        Exchange();
        Exchange();
        Assert.Contains("Sold out", game.Text("StorePanel/shardDustOffersWindow"));
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal((30, 2, 2), State());

        // New stock: the first press only asks.
        game.Tap("StoreColumn/store");
        game.Tap("StorePanel/shardDustExchangeButton");
        var crystals = Held(Crystal.Id);
        game.Tap("StorePanel/refreshShopBtn");
        Assert.Equal((crystals, 2), (Held(Crystal.Id), State().Item3));
        game.Tap("StorePanel/refreshShopBtn");
        Assert.Equal((crystals - 30, 0), (Held(Crystal.Id), State().Item3));
        game.AssertNoComplaints();
    }
}
