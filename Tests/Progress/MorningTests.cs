namespace CopperKettle.Tests.Progress;

using NSCodeReward;
using NSDailyLogin;
using NSDailyLogin.Save;
using NSNews;

public class MorningTests
{
    static DailyLoginRewardsHolder Gifts => DailyLoginRewardsController.Instance.DailyLoginRewardsHolder;
    static DailyLoginRewardModel Calendar => DailyLoginRewardsRepository.Instance.GetActiveDailyRewards()!;

    [Fact]
    public void The_next_morning_brings_news_then_a_gift_then_the_shop_is_free()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 13, 20, 0, 0)).OpenShop();
        game.CloseAndPlayOn(TimeSpan.FromHours(12));
        game.OpenShop();
        game.Until(() => game.IsShown("NewsPanel/content"), "the news");
        Assert.False(game.IsShown("DailyLoginRewardsPanel/content"));
        game.Run(0.5);
        var fresh = NewsController.Instance.NewsHolder.News.Where(news => !news.Seen).Select(news => news.GetID());
        Assert.Equal(fresh, NewsController.Instance.NewsHolder.News.Select(news => news.GetID()).Where(id => game.IsShown($"NewsPanel/{id}/notification/mark")));
        game.Tap("NewsPanel/content/close");
        Assert.Contains(NewsController.Instance.NewsHolder.News, news => !news.Seen && news.NewsModel.rewards.Count > 0);
        game.Until(() => game.IsShown("DailyLoginRewardsPanel/content"), "the gift");
        game.Run(0.5);
        var next = Gifts.GetCurrentIndex(Calendar);
        game.Tap($"DailyLoginRewardsPanel/Day{next + 1}/claimButton");
        Assert.Equal((next + 1, true), (Gifts.GetCurrentIndex(Calendar), Gifts.IsClaimedToday(Calendar)));
        game.AssertNoComplaints();
    }

    [Fact]
    public void A_picture_that_comes_late_is_seen_beside_its_own_news_only()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 14, 10, 0, 0)).OpenShop();
        var (send, hold) = (Web.Sender, new System.Threading.Tasks.TaskCompletionSource());
        Web.Sender = async (request, cancel) =>
        {
            if (request.Url.EndsWith("season.png")) await hold.Task;
            await send(request, cancel);
        };
        string? Picture(string at = "newsWindow") => game.Object($"NewsPanel/{at}/rawImage").Require<RawImage>().Texture?.Name;
        void Read(string news)
        {
            game.CloseWindows();
            NewsController.Instance.OpenNews();
            game.Run(0.5);
            game.Tap($"NewsPanel/{news}_2035_05");
        }
        Read("News Stall");
        game.Until(() => Picture() == "News/news-tamsin-stall.png", "the picture");
        Read("News Season");
        Assert.Null(Picture());
        Read("News Stall");
        hold.SetResult();
        game.Until(() => Picture("News Season_2035_05") != null, "the late picture");
        game.Run(0.5);
        Assert.Equal("News/news-tamsin-stall.png", Picture());
    }

    [Fact]
    public void A_morning_without_the_newspaper_brings_the_gift_all_the_same()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 13, 20, 0, 0)).OpenShop();
        game.CloseAndPlayOn(TimeSpan.FromHours(12));
        game.OpenShop();
        game.CloseAndPlayOn();
        game.Server.Faults.Fail("GET /StreamingAssets/News/News.json");
        game.OpenShop();
        game.Until(() => game.IsShown("DailyLoginRewardsPanel/content"), "the gift");
        Assert.False(game.IsShown("NewsPanel/content"));
        Assert.Contains("News.json", Assert.Single(game.Complaints));
    }

    [Theory]
    [InlineData("en", "dd/MM/yyyy")]
    [InlineData("de", "dd.MM.yyyy")]
    public void The_calendar_writes_its_days_as_the_games_language_does(string language, string form)
    {
        using var game = HeadlessGame.Start("rich", language: language).OpenShop();
        game.Tap("PlayColumn/gifts");
        game.Run(0.5);
        string Written(DateTime day) => day.ToString(form, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal($"{Written(Calendar.StartDate)} - {Written(Calendar.EndDate.AddDays(-1))}", game.Text("DailyLoginRewardsPanel/dateText"));
    }

    [Theory]
    [InlineData(23, 7)]
    [InlineData(30, 2)]
    public void Whoever_begins_late_is_told_how_many_golden_gifts_are_within_reach(int day, int gifts)
    {
        using var game = HeadlessGame.Start("taught", date: new DateTime(2035, 12, day, 10, 0, 0)).OpenShop();
        game.Tap("PlayColumn/gifts");
        game.Run(0.5);
        Assert.Contains($"Up to {gifts} of them", game.Text("DailyLoginRewardsPanel/goldenInfo"));
    }

    [Fact]
    public void A_clock_that_is_turned_back_and_forth_brings_no_second_gift()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var taken = Gifts.GetCurrentIndex(Calendar);
        game.CloseAndPlayOn(TimeSpan.FromHours(-20));
        game.OpenShop();
        game.CloseAndPlayOn(TimeSpan.FromHours(20));
        game.OpenShop();
        Assert.True(Gifts.IsClaimedToday(Calendar));
        Assert.Equal(taken, Gifts.GetCurrentIndex(Calendar));
    }

    [Fact]
    public void An_ended_calendar_pays_the_day_that_was_open_once()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 30, 10, 0, 0)).OpenShop();
        var calendar = Calendar;
        game.CloseAndPlayOn(TimeSpan.FromDays(3));
        game.OpenShop();
        Assert.True(Gifts.IsFinalized(calendar));
        Assert.Equal(2, Gifts.GetCurrentIndex(calendar));
        Assert.Empty(Gifts.FinalizeEvent(calendar));
    }

    [Fact]
    public void A_calendar_that_ends_while_it_is_open_pays_what_is_left_once()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 12, 30, 10, 0, 0)).OpenShop();
        var (calendars, calendar) = (DailyLoginRewardsController.Instance, Calendar);
        game.CloseAndPlayOn(new TimeSpan(37, 58, 0));
        game.OpenShop();
        game.Run(5);
        game.CloseWindows();
        while (Gifts.GetCurrentIndex(calendar) < 4) Gifts.AdvanceFreeIndex(calendar);
        calendars.BuyPremiumDailyLogin(calendar);
        for (var day = 0; day < 2; day++) Gifts.AdvancePremiumIndex(calendar);
        game.Tap("PlayColumn/gifts");
        game.Run(0.5);
        Assert.True(Gifts.CanClaimFree(calendar));
        game.Run(120);
        Assert.Equal((5, 5), (Gifts.GetCurrentIndex(calendar), Gifts.GetPremiumCurrentIndex(calendar)));
        game.CloseWindowsOver("ItemsReceived");
        Assert.Equal(4, Scenes.All<NSCopperKettle.View.ImageText>().Count(item => item.Object.Active && item.Object.Path.Contains("ItemsReceived")));
        // A card from before midnight.
        calendars.ClaimDailyLoginReward(calendar, calendar.Rewards[5]);
        calendars.ClaimPremiumDailyLoginReward(calendar, calendar.PremiumRewards[5]);
        Assert.Equal((5, 5), (Gifts.GetCurrentIndex(calendar), Gifts.GetPremiumCurrentIndex(calendar)));
    }

    /// <summary>The calendar is settled while the clock is ahead. Back in its month its days go on, and its end pays no gift twice.</summary>
    [Fact]
    public void One_start_with_a_clock_a_month_ahead_ends_no_calendar()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 6, 12, 10, 0, 0)).OpenShop();
        var (calendars, calendar) = (DailyLoginRewardsController.Instance, Calendar);
        calendars.BuyPremiumDailyLogin(calendar);
        (int, int) Taken() => (Gifts.GetCurrentIndex(calendar), Gifts.GetPremiumCurrentIndex(calendar));
        foreach (var days in (int[])[40, -40, 1])
        {
            game.CloseAndPlayOn(TimeSpan.FromDays(days));
            game.OpenShop();
            Assert.Equal((2, 2), Taken());
        }
        calendar = Calendar;
        Assert.True(Gifts.CanClaimFree(calendar));
        DailyLoginRewardsController.Instance.ClaimDailyLoginReward(calendar, calendar.Rewards[2]);
        Assert.True(Gifts.CanClaimPremium(calendar));
        game.CloseAndPlayOn(TimeSpan.FromDays(30));
        game.OpenShop();
        Assert.Equal((3, 3), Taken());
        Assert.False(Gifts.CanClaimFree(calendar) || Gifts.CanClaimPremium(calendar));
    }

    [Fact]
    public void The_calendars_heroine_stands_as_its_table_says()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var calendar = Calendar;
        (calendar.girlPreviewPosition, calendar.girlPreviewScale) = (new(-60, 120), 0.6f);
        Figure? Open()
        {
            game.Tap("PlayColumn/gifts");
            game.Run(0.5);
            var figure = game.Object("DailyLoginRewardsPanel/characterPrefabHolder").All<Figure>(includeInactive: false).FirstOrDefault();
            game.CloseWindows();
            return figure;
        }
        Assert.Equal((new(-60, 120), 0.6f), (Open()!.Rect.AnchoredPosition, Open()!.Transform.LocalScale.X));
        calendar.girlPreviewPrefab = "";
        Assert.Null(Open());
    }

    /// <summary>Bought over the open calendar, on the last evening. What arrives after midnight is still for the month it was bought in.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Golden_gifts_reach_the_calendar_they_were_bought_for(bool isListLate)
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 6, 30, 23, 0, 0)).OpenShop();
        var calendar = Calendar;
        if (isListLate) game.Server.Faults.Fail("GET /api/vantora/player-purchases");
        game.Tap("PlayColumn/gifts");
        game.Run(0.5);
        game.Tap("DailyLoginRewardsPanel/buyPremiumButton");
        game.Until(() => game.IsShown("VantoraDialog/content"), "the question");
        game.Tap("VantoraDialog/confirmButton");
        if (isListLate)
        {
            game.Until(() => game.Complaints.Count > 0, "the list that fails");
            game.Server.Faults.Clear();
            game.CloseAndPlayOn(TimeSpan.FromHours(10));
            game.OpenShop();
        }
        game.Until(() => Gifts.IsPremiumPurchased(calendar), "the golden gifts");
        Assert.Equal(isListLate ? 2 : 0, Gifts.GetPremiumCurrentIndex(calendar));
    }

    [Fact]
    public void Golden_gifts_of_a_week_that_ends_meanwhile_are_asked_for_anew()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 6, 7, 23, 59, 30)).OpenShop();
        game.Tap("PlayColumn/gifts");
        game.Run(0.5);
        game.Tap("DailyLoginRewardsPanel/buyPremiumButton");
        game.Until(() => game.IsShown("VantoraDialog/content"), "the question");
        game.Run(40);
        Assert.False(game.IsShown("VantoraDialog/content"));
        Assert.True(game.IsShown("DailyLoginRewardsPanel/buyPremiumButton"));
    }

    [Theory]
    [InlineData("kettle", "There is no such code")]
    [InlineData("KETTLE", "You've already used this code")]
    public void A_code_pays_once_and_as_it_is_written(string second, string answer)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var crystals = CurrenciesController.Instance.GetValue("Crystal");
        game.Tap("TopMenu/menu");
        game.DoubleTap("MainMenu/giftCode/button");
        game.Type("KETTLE");
        game.Tap("CodeRewardPanel/Button");
        Assert.Equal(crystals + 10, CurrenciesController.Instance.GetValue("Crystal"));
        Assert.False(game.IsShown("CodeRewardPanel/content"));
        CodeRewardController.Instance.SubmitCode(second);
        game.Run(0.3);
        Assert.Contains(answer, game.Text());
        Assert.Equal(crystals + 10, CurrenciesController.Instance.GetValue("Crystal"));
    }

    [Fact]
    public void A_wrong_code_is_put_right_without_another_press()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var crystals = CurrenciesController.Instance.GetValue("Crystal");
        game.Tap("TopMenu/menu");
        game.Tap("MainMenu/giftCode/button");
        game.Type("honk");
        game.Press(Key.Escape);
        game.Tap("MainMenu/giftCode/button");
        game.Type("KETTLEE");
        game.Tap("CodeRewardPanel/Button");
        game.Press(Key.Backspace);
        game.Press(Key.Enter);
        Assert.Equal(crystals + 10, CurrenciesController.Instance.GetValue("Crystal"));
    }

    [Fact]
    public void The_first_shop_on_a_computer_belongs_to_an_early_friend_and_is_thanked_once()
    {
        using var game = HeadlessGame.Start().OpenShop();
        var crystals = CurrenciesController.Instance.GetValue("Crystal");
        NSTutorial.TutorialController.Instance.FinishTutorial();
        Assert.Equal(crystals + 20, CurrenciesController.Instance.GetValue("Crystal"));
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal(crystals + 20, CurrenciesController.Instance.GetValue("Crystal"));
    }
}
