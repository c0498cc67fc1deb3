namespace CopperKettle.Tests.Store;

using NSChainOffer;
using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Save;
using NSShardsExchange;
using Backend = NSServer.Server;

/// <summary>What the store offers changes with the day, the week and the month, and never runs out.</summary>
public sealed class CalendarTests
{
    static IAPController Store => IAPController.Instance;
    static long Crystals => CurrenciesController.Instance.GetValue(Crystal.Id);
    static string Shown(CollectionOffersInstance period) => string.Join(", ", period.CurrentOffers.Select(offer => offer!.GetID()));

    [Fact]
    public void Every_offer_has_its_turn_before_one_comes_back()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var (period, changes) = (new CollectionOffersInstance(), 0);
        var pool = OfferRepository.Instance.GetAll().Take(5).Select(offer => offer.GetID()).ToList();
        period.Reinstance(pool, 2, () => TimeSpan.FromHours(1), () => changes++);
        foreach (var expected in (int[][])[[0, 1], [2, 3], [4, 0], [1, 2]])
        {
            Assert.Equal(expected.Select(i => pool[i]), period.CurrentOffers.Select(offer => offer!.GetID()));
            game.Skip(TimeSpan.FromHours(1));
            game.Run(0.1);
        }
        Assert.Equal(5, changes);
    }

    /// <summary>On the last evening of a month that ends on a Sunday, all three change at once.</summary>
    [Fact]
    public void The_open_page_changes_at_midnight()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 9, 30, 23, 58, 0)).OpenShop();
        game.Tap("StoreColumn/store");
        game.Run(0.5);
        var (offers, seen) = (Store.CollectionOffersHolder, game.Text("StorePanel/dailyCollectionOffersWindow"));
        var before = (Shown(offers.DailyOffers), Shown(offers.WeeklyOffers), Shown(offers.MonthlyOffers));
        game.Run(150);
        var after = (Shown(offers.DailyOffers), Shown(offers.WeeklyOffers), Shown(offers.MonthlyOffers));
        Assert.NotEqual(before.Item1, after.Item1);
        Assert.NotEqual(before.Item2, after.Item2);
        Assert.NotEqual(before.Item3, after.Item3);
        foreach (var offer in offers.DailyOffers.CurrentOffers)
            Assert.Contains(NSCopperKettle.Repository.LocalizationRepository.GetText(offer!.GetID() + "_Title"), game.Text("StorePanel/dailyCollectionOffersWindow"));
        Assert.Equal((1, 7, 31), (Days(offers.DailyOffers), Days(offers.WeeklyOffers), Days(offers.MonthlyOffers)));
        game.AssertNoComplaints();

        static int Days(CollectionOffersInstance period) => (int)Math.Ceiling(period.Timer!.Remaining.TotalDays);
    }

    [Fact]
    public void New_stock_that_comes_before_the_player_s_eyes_is_no_news()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 9, 30, 23, 58, 0)).OpenShop();
        game.Tap("StoreColumn/store");
        game.Tap("StorePanel/shardDustExchangeButton");
        game.Run(150);
        Assert.Equal(7, Math.Ceiling(ShardsExchangeController.Instance.ShardDustOffersHolder.Timer!.Remaining.TotalDays));
        Assert.False(game.IsShown("StorePanel/shardDustExchangeButton/dot/mark"));
    }

    /// <summary>Dated offers begin and end while the game runs, whatever the year.</summary>
    [Theory]
    [InlineData("2026-12-09")]
    [InlineData("2028-02-09")]
    [InlineData("2036-12-09")]
    public void Dated_offers_come_and_go(string ninth)
    {
        var date = DateTime.Parse(ninth).AddHours(23.9);
        using var game = HeadlessGame.Start("rich", date: date).OpenShop();
        bool HasFair() => CollectionOffersRepository.Instance.GetAll().Any(fair => fair.Active);
        (int, bool, int) Open() => (Store.TimeLimitedOfferHolder.TimeLimitedOfferInstances.Count, HasFair(), ChainOfferController.Instance.GetChainOffersToShow().Count);
        Assert.Equal((0, false, 1), Open());
        Assert.True(game.IsShown("StoreColumn/chain"));
        Wait(0.2);
        Assert.Equal((1, false, 1), Open());
        Wait(24 * 4);
        Assert.Equal((1, true, 1), Open());
        Wait(24 * 4);
        Assert.Equal((1, true, 0), Open());
        Assert.False(game.IsShown("StoreColumn/chain"));
        // Into the third day of the next month.
        Wait((date.AddDays(-8).AddMonths(1).AddDays(2) - date.AddDays(8)).TotalHours);
        Assert.Equal((0, false, 1), Open());

        void Wait(double hours)
        {
            game.Skip(TimeSpan.FromHours(hours));
            game.Run(0.5);
        }
    }

    /// <summary>Long after the rows of its month have gone, a payment still brings what it was for: in the offer, and in a step of the trail.</summary>
    [Fact]
    public void What_was_paid_for_in_a_bygone_month_arrives_once()
    {
        using var game = HeadlessGame.Start(Profiles.Make("taught") with { Coins = 1000 }).OpenShop();
        game.Server.Faults.Fail("GET /api/vantora/player-purchases");
        foreach (var id in (string[])["Fair Crate_2035_05", "Trail_2035_05_2"])
        {
            var known = game.Complaints.Count;
            Backend.Instance.StartBuyOffer(OfferRepository.Instance.GetByID(id)!);
            game.Until(() => game.IsShown("VantoraDialog/content"), "the question");
            game.Tap("VantoraDialog/confirmButton");
            game.Until(() => game.Complaints.Count > known, "the list that fails");
        }
        game.Server.Faults.Clear();
        for (var visit = 0; visit < 2; visit++)
        {
            game.CloseAndPlayOn(later: TimeSpan.FromDays(200));
            game.OpenShop();
            game.Until(() => Hollix.Web.Running == 0 && Crystals > 0, "the crystals");
            game.Run(1);
            Assert.Equal(90 + 60, Crystals);
        }
        Assert.Null(OfferRepository.Instance.GetByID("Fair Crate_2035_05"));
    }

    [Fact]
    public void What_progress_opens_comes_once_for_its_time()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var holder = Store.PrerequisiteOfferHolder;
        Assert.Equal("Grand Opening", Assert.Single(holder.PrerequisiteOfferInstances).GetID());
        Assert.True(holder.ShowNotification);
        game.Tap("StoreColumn/store");
        game.Tap("StorePanel/prerequisiteOfferButton");
        Assert.False(holder.ShowNotification);
        game.CloseAndPlayOn(later: TimeSpan.FromDays(8));
        game.OpenShop();
        Assert.Empty(Store.PrerequisiteOfferHolder.PrerequisiteOfferInstances);
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Empty(Store.PrerequisiteOfferHolder.PrerequisiteOfferInstances);
    }
}
