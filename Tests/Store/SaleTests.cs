namespace CopperKettle.Tests.Store;

using System.Globalization;
using NSChainOffer;
using NSChainOffer.View;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSDateEvent;
using NSDateEvent.Save;
using NSDateEvent.View;
using NSGacha;
using NSGacha.Save;
using NSGacha.View;
using NSReward.Model;
using NSShardsExchange.View;
using NSShopCustomization.View;
using NSTappingEvent;
using NSTappingEvent.View;
using NSVantora;
using NSWheelRollEvent;
using NSWheelRollEvent.Model;
using NSWheelRollEvent.Save;
using NSWheelRollEvent.View;

/// <summary>What was paid and what was got agree, whatever comes between a question and its answer.</summary>
public sealed class SaleTests
{
    /// <param name="Ask">Goes to what is for sale and presses its price.</param>
    /// <param name="Worth">What is paid, and how much comes for it.</param>
    sealed record Sale(Action<HeadlessGame> Ask, string Answer, Func<long> Purse, Func<long> Goods, (long, long) Worth);

    static readonly Dictionary<string, Sale> sales = new()
    {
        ["coins"] = new(AskForAnchors, "VantoraDialog/confirmButton", Coins, () => Held(WheelRollEvent.RollCurrencyId), (12, 12)),
        ["golden gifts"] = new(AskForGoldenGifts, "VantoraDialog/confirmButton", Coins, () => Profile.Instance.ProfileData!.IapHolder.GetOfferBoughtCount("Golden Gifts"), (197, 1)),
        ["season pass"] = new(AskForSeason, "VantoraDialog/confirmButton", Coins, () => Profile.Instance.ProfileData!.IapHolder.BoughtOffersCount, (659, 1)),
        ["light show"] = new(AskForFrontRow, "VantoraDialog/confirmButton", Coins, () => TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent?.Intimacy ?? 0, (26, 30)),
        ["tea"] = new(AskForTea, "VantoraDialog/confirmButton", Coins, () => Guests.Tokens, (65, 30)),
        ["trail"] = new(AskForStep, "VantoraDialog/confirmButton", Coins, () => Held(Crystal.Id), (65, 60)),
        ["crystals"] = new(AskOdile, "BuyQuestionWindow/price", () => Held(Crystal.Id), () => Odile.RollCount, (30, 1)),
        ["gold"] = new(AskForFloor, "BuyQuestionWindow/price", () => Held(Gold.Id), () => Profile.Instance.ProfileData!.ShopCustomization.Customizations.Count, (350, 1)),
        ["dust"] = new(AskForDustWish, "BuyQuestionWindow/price", () => Held(ShardDust.Id), () => Held(GachaCrystal.Id), (15, 1)),
        ["shells"] = new(AskAtStall, "BuyQuestionWindow/price", () => Held(WheelRollEvent.ShopCurrencyId), () => Bought, (20, 1)),
        ["tickets"] = new(AskOdile, "BuyQuestionWindow/price", () => Held(GachaCrystal.Id), () => Odile.RollCount, (1, 1)),
    };

    static long Coins() => VantoraController.GetOrCreate().User!.Value.Coins;
    static long Held(string currency) => CurrenciesController.Instance.GetValue(currency);
    static BannerInstance Odile => GachaController.Instance.GachaHolder.Banners.Find(banner => banner.GetID() == "Odile's Wishes")!;
    static DateEventInstance Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent!;
    static WheelRollEventInstance? Wheel => WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance;
    static long Bought => Wheel?.WheelRollEvent.GetShopOffersGroupById("Comforts")!.ShopOffers.Sum(offer => Wheel!.GetOfferPurchasedCount(offer)) ?? 0;

    static void Tap<T>(HeadlessGame game, string button = "", int index = 0) where T : Component
    {
        var card = Scenes.All<T>().Where(card => card.Object.Active).ElementAt(index).Object;
        game.Tap(button.Length == 0 ? card : card.Find(button)!);
        game.Run(0.5);
    }

    static void GoToWheel(HeadlessGame game, string place)
    {
        game.Tap("Goose/buyButton");
        game.Run(3);
        game.Tap($"WheelRollEventPanel/{place}");
        game.Run(0.5);
    }

    static void AskForAnchors(HeadlessGame game)
    {
        GoToWheel(game, "toStore");
        Tap<WheelRollEventOfferCard>(game, "buy");
    }

    static void AskAtStall(HeadlessGame game)
    {
        GoToWheel(game, "toStall");
        Tap<WheelRollEventShopOfferCard>(game, "buyButton");
    }

    static void AskForGoldenGifts(HeadlessGame game)
    {
        game.Tap("PlayColumn/gifts");
        game.Run(0.5);
        game.Tap("DailyLoginRewardsPanel/buyPremiumButton");
    }

    static void AskForSeason(HeadlessGame game)
    {
        game.Tap("PlayColumn/seasonPass");
        game.Run(0.5);
        game.Tap("SeasonPassPanel/buyPremiumButton");
    }

    static void AskForFrontRow(HeadlessGame game)
    {
        TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent!.TutorialCompleted();
        game.Tap("PlayColumn/lightShow");
        game.Run(1);
        game.Tap("TappingEventPanel/toStore");
        game.Run(0.5);
        Tap<IapOfferCard>(game, "buy");
    }

    static void AskForTea(HeadlessGame game)
    {
        Guests.IntroCompleted();
        game.Tap("PlayColumn/picnic");
        game.Run(1);
        game.Tap("DateEventPanel/store");
        game.Run(0.5);
        Tap<CrystalOfferCard>(game, "offerPrice");
    }

    static void AskForStep(HeadlessGame game)
    {
        game.Tap("StoreColumn/chain");
        game.Run(0.5);
        Tap<ChainOfferStepView>(game, "actionButton");
        game.Run(0.5);
        game.CloseWindowsOver("ChainOfferPanel");
        Tap<ChainOfferStepView>(game, "actionButton", index: 1);
    }

    static void AskForFloor(HeadlessGame game)
    {
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/customize");
        Tap<CustomizationCard>(game, index: 1);
        game.Tap("ShopCustomizationEdit/price");
    }

    static void AskForDustWish(HeadlessGame game)
    {
        game.Tap("StoreColumn/store");
        game.Tap("StorePanel/shardDustExchangeButton");
        Tap<ShardsDustOfferView>(game, "currencyPrice", index: 3);
    }

    static void AskOdile(HeadlessGame game)
    {
        game.Tap("BottomMenu/gacha");
        game.Run(0.5);
        game.Tap(Scenes.All<BannerTab>().First(tab => tab.BannerInstance == Odile && tab.Object.Active).Object);
        game.Tap("GachaPanel/summon1");
    }

    /// <summary>A Friday, the last evening of a fair and its banner, and one that ends the month as well. A trail's steps can still be bought after its end.</summary>
    [Theory]
    [InlineData("coins", "2035-05-18", true)]
    [InlineData("coins", "2035-05-20", false)]
    [InlineData("coins", "2035-09-30", false)]
    [InlineData("golden gifts", "2035-06-29", true)]
    [InlineData("golden gifts", "2035-06-30", false)]
    [InlineData("season pass", "2035-05-30", true)]
    [InlineData("season pass", "2035-05-31", false)]
    [InlineData("light show", "2035-05-20", true)]
    [InlineData("light show", "2035-05-21", false)]
    [InlineData("tea", "2035-05-18", true)]
    [InlineData("tea", "2035-05-20", false)]
    [InlineData("trail", "2035-05-16", true)]
    [InlineData("crystals", "2035-05-18", true)]
    [InlineData("crystals", "2035-05-20", false)]
    [InlineData("gold", "2035-05-18", true)]
    [InlineData("gold", "2035-09-30", true)]
    [InlineData("dust", "2035-05-18", true)]
    [InlineData("dust", "2035-09-30", true)]
    [InlineData("shells", "2035-05-18", true)]
    [InlineData("shells", "2035-05-20", false)]
    [InlineData("tickets", "2035-05-18", true)]
    [InlineData("tickets", "2035-05-20", false)]
    public void A_question_lasts_as_long_as_what_it_asks_about(string money, string evening, bool lasts)
    {
        var date = DateTime.Parse(evening, CultureInfo.InvariantCulture).AddHours(23.98);
        using var game = HeadlessGame.Start("rich", date: date, seed: 3).OpenShop();
        FillPurse(game, money);
        var sale = sales[money];
        sale.Ask(game);
        game.Until(() => game.IsShown(sale.Answer), "the question");
        var (purse, goods) = (sale.Purse(), sale.Goods());
        game.Run(90);
        Assert.Equal(lasts, game.IsShown(sale.Answer));
        if (lasts)
        {
            game.DoubleTap(sale.Answer);
            game.Until(() => sale.Goods() > goods, "what was paid for");
        }
        game.Until(() => GameHost.IsSaved && Web.Running == 0, "all answers");
        game.Run(0.5);
        Assert.Equal(lasts ? sale.Worth : (0, 0), (purse - sale.Purse(), sale.Goods() - goods));
    }

    /// <summary>The program dies before the save, and after it. Coins are gone at once, so what they bought arrives in any case.</summary>
    [Theory]
    [InlineData("coins")]
    [InlineData("crystals")]
    [InlineData("gold")]
    [InlineData("dust")]
    [InlineData("shells")]
    [InlineData("tickets")]
    public void Price_and_goods_are_saved_together(string money)
    {
        using var game = HeadlessGame.Start("rich", date: HeadlessGame.Today.AddDays(2), seed: 3).OpenShop();
        FillPurse(game, money);
        var sale = sales[money];
        var (purse, goods, isLost) = (sale.Purse(), sale.Goods(), money != "coins");
        foreach (var isSaved in (bool[])[false, true])
        {
            game.CloseAndPlayOn();
            game.OpenShop();
            sale.Ask(game);
            game.Until(() => game.IsShown(sale.Answer), "the question");
            var before = sale.Goods();
            game.Tap(sale.Answer);
            game.Until(() => sale.Goods() > before, "what was paid for");
            if (isSaved) NSServer.Server.Instance.SavePlayerProfile();
            if (isSaved) game.Until(() => GameHost.IsSaved, "the save");
            game.KillAndPlayOn();
            game.OpenShop();
            game.Until(() => Web.Running == 0, "all answers");
            game.Run(0.1);
            var times = (isSaved, isLost) switch { (false, true) => 0, (true, false) => 2, _ => 1 };
            Assert.Equal((sale.Worth.Item1 * times, sale.Worth.Item2 * times), (purse - sale.Purse(), sale.Goods() - goods));
        }
    }

    /// <summary>Tea is for the picnic that runs, anchors are taken away when a fair begins, and nobody hears applause after a show.</summary>
    [Theory]
    [InlineData("tea", 20, 0)]
    [InlineData("coins", 20, 5)]
    [InlineData("light show", 21, 24)]
    public void What_arrives_too_late_is_for_the_next_time(string money, int day, int days)
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, day, 23, 59, 30, DateTimeKind.Utc)).OpenShop();
        var (picnic, sale) = (Guests.GetID(), sales[money]);
        sale.Ask(game);
        game.Until(() => game.IsShown(sale.Answer), "the question");
        game.Server.Faults.Fail("GET /api/vantora/player-purchases");
        game.Tap(sale.Answer);
        game.Until(() => game.Complaints.Count > 0, "the list that fails");
        // Past midnight, and before the list is asked for once more.
        game.Skip(TimeSpan.FromSeconds(45));
        game.Server.Faults.Clear();
        game.Until(() => game.Complaints[^1].Contains("waits"), "the list");
        Assert.Equal((picnic, 0), (Guests.GetID(), sale.Goods()));
        game.CloseAndPlayOn(TimeSpan.FromDays(days));
        game.OpenShop();
        game.Until(() => sale.Goods() == sale.Worth.Item2, "what was paid for");
        Assert.NotEqual(picnic, Guests.GetID());
    }

    static void FillPurse(HeadlessGame game, string money)
    {
        foreach (var id in (string[])[ShardDust.Id, GachaCrystal.Id, WheelRollEvent.ShopCurrencyId])
            if (money != "crystals" || id != GachaCrystal.Id) CurrenciesController.Instance.Put(new Currency(60, id));
        game.Run(3);
    }

    /// <summary>Kinds of rewards may leave the game. A wish that was drawn before is drawn anew, and no ticket is taken for nothing.</summary>
    [Fact]
    public void A_saved_wish_that_is_no_more_costs_nothing()
    {
        var player = Profiles.Make("rich");
        var at = player.Profile!.IndexOf("\"ShardReward\"", player.Profile.IndexOf("Odile's Wishes", StringComparison.Ordinal), StringComparison.Ordinal);
        using var game = HeadlessGame.Start(player with { Profile = player.Profile.Remove(at, 13).Insert(at, "\"GoneReward\"") }, seed: 3).OpenShop();
        Assert.Contains("GoneReward", Assert.Single(game.Complaints));
        CurrenciesController.Instance.Put(new GachaCrystal(10));
        GachaController.Instance.BuyGachaRoll(Odile, Odile.PriceOf(10), 10);
        Assert.Equal(10, Odile.RollCount);
        Assert.Single(game.Complaints);
    }

    /// <summary>One bad reward in a table costs neither the step, nor those behind it, nor the windows that come later.</summary>
    [Fact]
    public void A_bad_reward_in_a_step_is_left_out()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var chain = ChainOfferController.Instance.GetChainOffersToShow()[0];
        var free = Array.FindLastIndex(chain.steps, step => !step.IsPaid);
        chain.steps[free].rewards = [new KeyStringPair("NoSuchReward", ""), new KeyStringPair(nameof(CrystalReward), "7")];
        game.Tap("StoreColumn/chain");
        game.Run(0.5);
        Assert.Equal(chain.StepCount, Scenes.All<ChainOfferStepView>().Count(step => step.Object.Active));
        game.Press(Key.Escape);
        foreach (var step in chain.steps.Where(step => step.IsPaid)) ChainOfferController.Instance.BuyStepWithOffer(step.OfferId);
        game.CloseWindows();
        Assert.Contains(ChainOfferController.Instance.ChainOfferHolder.FinalizeChain(chain), reward => reward.GetRewardAmount() == 7);
        UIController.Instance.ItemReceived("Chair", "town", 1);
        game.Run(1);
        Assert.True(game.IsShown("ItemsReceived/content"));
        Assert.Contains("NoSuchReward", Assert.Single(game.Complaints));
    }

    /// <summary>The answer is lost, the list of payments fails, or it is slow. Whoever presses again meanwhile doesn't pay again.</summary>
    [Theory]
    [InlineData("lost answer")]
    [InlineData("lost answer, failed list")]
    [InlineData("failed list")]
    [InlineData("slow list")]
    [InlineData("failed list, killed")]
    public void A_payment_in_doubt_is_paid_once_and_arrives_by_itself(string trouble)
    {
        using var game = HeadlessGame.Start("rich", date: HeadlessGame.Today.AddDays(2)).OpenShop();
        var sale = sales["coins"];
        sale.Ask(game);
        game.Until(() => game.IsShown(sale.Answer), "the question");
        var (purse, goods) = (sale.Purse(), sale.Goods());
        const string list = "GET /api/vantora/player-purchases";
        if (trouble.Contains("lost answer")) game.Server.Faults.DropAnswer("POST /api/vantora/purchase", times: 1);
        if (trouble.Contains("failed list")) game.Server.Faults.Fail(list, times: 2);
        else game.Server.Faults.Slow(list, TimeSpan.FromSeconds(1), times: 1);
        game.DoubleTap(sale.Answer);
        var price = Scenes.All<WheelRollEventOfferCard>().First(card => card.Object.Active).Object.Find("buy")!;
        game.Until(() => string.Join(' ', price.All<Label>(includeInactive: false).Select(label => label.Text)) == "On its way", "the word of it");
        game.Tap(price);
        if (trouble.Contains("killed"))
        {
            game.Until(() => game.Complaints.Count > 0, "the list that fails");
            game.KillAndPlayOn();
            game.OpenShop();
        }
        game.Until(() => sale.Goods() > goods, "what was paid for");
        game.Run(100);
        game.Until(() => Web.Running == 0, "all answers");
        Assert.Equal(trouble.Contains("lost answer"), game.IsShown("VantoraDialog/content") && game.Text("VantoraDialog").Contains("still get what you paid for"));
        Assert.Equal(sale.Worth, (purse - sale.Purse(), sale.Goods() - goods));
    }
}
