namespace CopperKettle.Tests.Progress;

using NSSeasonPass;
using NSSeasonPass.Save;

public class SeasonTests
{
    static SeasonPassController Seasons => SeasonPassController.Instance;
    static SeasonPassInstance Season => Seasons.SeasonPassHolder.SeasonPassInstance!;
    static long Held() => CurrenciesController.Instance.GetValue("Crystal");
    static void Leaves(int count) => CurrenciesController.Instance.ClaimTokens(new("Coin Season", count));

    [Fact]
    public void One_tap_pays_every_level_that_is_reached_once_and_gold_pays_later_for_earlier_levels()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        Leaves(119);
        Assert.Equal((1, 2), (Season.ReachedLevel, Season.CurrentSeasonPassLevel!.level));
        Leaves(1);
        Assert.Equal(2, Season.ReachedLevel);
        game.Tap("PlayColumn/seasonPass");
        game.Run(0.5);
        game.Tap("SeasonPassPanel/Level1/free");
        Assert.Equal((2, 0, 0), (Season.ClaimedFreeLevels, Season.ClaimedSubscriptionLevels, Season.ClaimedPremiumLevels));
        Assert.Empty(Season.GetRewardsToLevel(2));
        Assert.Equal("All golden rewards", game.Text("SeasonPassPanel/premiumInfo"));
        Seasons.BuySeasonPass();
        Assert.Equal(2, Season.GetRewardsToLevel(2).Count);
        Assert.Equal("Yours", game.Text("SeasonPassPanel/premiumInfo"));
        game.AssertNoComplaints();
    }

    [Fact]
    public void A_picture_that_a_level_pays_is_in_the_gallery()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var gallery = NSGallery.GalleryController.Instance.GalleryHolder;
        var picture = NSGallery.GalleryItemRepository.Instance.GetFirst(item => !gallery.GalleryItems.Contains(item.GetID()))!.GetID();
        Season.SeasonPass.levels[0].freeRewards.Add(new("GalleryItemReward", picture));
        Leaves(500);
        Seasons.ClaimSeasonPassLevels();
        Assert.Contains(picture, gallery.GalleryItems);
    }

    sealed class Clumsy : NSCopperKettle.Base.IObserver
    {
        [NSCopperKettle.Base.ObserverMethod] void OnPutCurrency(NSCopperKettle.Model.Currency currency) => throw new InvalidOperationException("clumsy");
    }

    [Fact]
    public void Who_hears_of_a_prize_and_fails_costs_none_of_the_others()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        CurrenciesController.Instance.Attach(new Clumsy());
        var gold = CurrenciesController.Instance.GetValue("Gold");
        foreach (var level in Season.SeasonPass.levels) level.freeRewards = [new("CurrencyReward", "Gold|10")];
        Leaves(200);
        Seasons.ClaimSeasonPassLevels();
        Assert.Equal(gold + 10 * Season.ReachedLevel, CurrenciesController.Instance.GetValue("Gold"));
    }

    [Fact]
    public void Levels_are_bought_with_all_that_they_pay()
    {
        using var game = HeadlessGame.Start("late").OpenShop();
        var crystals = Held();
        game.Tap("PlayColumn/seasonPass");
        game.Run(0.5);
        game.Tap("CrystalView/buy");
        game.Tap("GachaPanel/closeButton");
        game.Tap("PlayColumn/seasonPass");
        game.Run(0.5);
        game.Tap("SeasonPassPanel/buyLevelsButton");
        game.Tap("SeasonPassPanel/plusButton");
        game.Tap("SeasonPassPanel/currencyView");
        game.Tap("SeasonPassPanel/currencyView");
        Assert.Equal((2, 2), (Season.ReachedLevel, Season.ClaimedFreeLevels));
        Assert.Equal(crystals - 2 * Season.SeasonPass.levelPrice, Held());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_month_begins_a_new_season_also_while_its_panel_is_open(bool isOpen)
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 31, 23, 59, 0)).OpenShop();
        Leaves(500);
        var before = Season.GetID();
        if (isOpen)
        {
            game.Tap("PlayColumn/seasonPass");
            game.Run(0.5);
            game.Tap("SeasonPassPanel/buyLevelsButton");
            game.Run(90);
        }
        else
        {
            game.CloseAndPlayOn(TimeSpan.FromMinutes(5));
            game.OpenShop();
        }
        Assert.NotEqual(before, Season.GetID());
        Assert.Equal((0, 0), (Season.Tokens, Season.ClaimedFreeLevels));
        Assert.False(game.IsShown("SeasonPassPanel/content"));
        game.Run(1);
        game.CloseWindows();
        game.Tap("PlayColumn/seasonPass");
        game.Run(0.5);
        Assert.Contains("0/60", game.Text("SeasonPassPanel"));
        Assert.False(game.IsShown("SeasonPassPanel/buyLevelsWindow"));
        game.AssertNoComplaints();
    }

    [Theory]
    [InlineData(40)]
    [InlineData(-40)]
    [InlineData(-200)]
    public void A_clock_that_is_turned_back_and_forth_leaves_the_season_as_it_was(int days)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        Leaves(500);
        Seasons.BuySeasonPass();
        Seasons.ClaimSeasonPassLevels();
        var before = (Season.GetID(), Season.Tokens, Season.Premium, Season.ClaimedFreeLevels, Season.ClaimedPremiumLevels, Season.Timer.ScheduledAt);
        game.CloseAndPlayOn(TimeSpan.FromDays(days));
        game.OpenShop();
        Assert.Equal((0, false), (Season.Tokens, Season.Premium));
        game.CloseAndPlayOn(TimeSpan.FromDays(-days));
        game.OpenShop();
        Assert.Equal(before, (Season.GetID(), Season.Tokens, Season.Premium, Season.ClaimedFreeLevels, Season.ClaimedPremiumLevels, Season.Timer.ScheduledAt));
        Leaves(10);
        Assert.Equal(510, Season.Tokens);
    }
}
