namespace CopperKettle.Tests.Stories;

using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSDateEvent;
using NSDateEvent.Save;
using NSDateEvent.View;
using NSGallery;
using NSIAP;
using Quillet.View;

public sealed class PicnicTests : StoryGame
{
    static DateEventController Picnic => DateEventController.Instance;
    static DateEventInstance Guests => Picnic.DateEventHolder.ActiveDateEvent!;

    [Fact]
    public void A_picnic_can_be_won()
    {
        DiaryTests.MeetEverybody();
        DiaryTests.CloseMessages(Game);
        Game.Tap("PlayColumn/picnic");
        Game.SkipStory();
        while (Game.IsShown("infoPanel/turn")) Game.Tap("infoPanel/turn");
        Game.TakeItems();
        Assert.Equal("0/50", Game.Text("DateEventPanel/levelPointsText"));

        Game.Tap("DateEventPanel/talk");
        Game.SkipStory();
        Assert.True(Game.IsShown("DateEventPanel/talkTimer"));
        Assert.Equal("20/50", Game.Text("DateEventPanel/levelPointsText"));

        Game.Tap("DateEventPanel/kettle");
        var price = Scenes.All<TimeToTokensCard>().ElementAt(1).Object.Find("priceText")!.Require<Label>();
        Assert.Equal(Theme.Current.Colour("MissingCurrency"), price.Color);
        Picnic.AddDateEventTimeTokens(10);
        Assert.NotEqual(Theme.Current.Colour("MissingCurrency"), price.Color);
        Game.Tap("tokensWindow/claimTokensButton");
        Game.Press(Key.Escape);
        Assert.Equal("6", Game.Text("DateEventPanel/count"));
        Game.Tap("DateEventPanel/date");
        var asked = new List<string>();
        for (var cups = 6; cups > 0; cups--)
        {
            ReadToAnswers();
            asked.Add(Game.Text("StoryScreen/textBox/text"));
            Answer(isRight: cups != 3);
        }
        Assert.Distinct(asked);
        ReadToAnswers();
        Assert.Contains("My cup is dry", Game.Text("StoryScreen/textBox/text"));
        Game.Tap(Scenes.All<ChoiceButton>().Single().Object);
        Game.Until(() => !IsTold, "the picnic");
        Assert.Equal("70/120", Game.Text("DateEventPanel/levelPointsText"));
        Assert.Equal("0", Game.Text("DateEventPanel/count"));

        Game.Tap("DateEventPanel/gifts");
        Picnic.ClaimDateEventGift("Scarf", 20);
        Assert.Contains("Scarves 20", Game.Text("DateEventPanel/giftWindow"));
        for (var i = 0; i < 20; i++) Game.Tap(Scenes.All<GiftCard>().Last().Object);
        Assert.Equal(1, Guests.GetGiftCount("Scarf"));
        var hearts = Game.Object("DateEventPanel/hearthParticle").Require<Particles>();
        Assert.False(hearts.IsSeen);
        Game.Press(Key.Escape);
        Assert.True(hearts.IsSeen);
        Assert.Equal("1000/1000", Game.Text("DateEventPanel/levelPointsText"));
        Game.Tap("DateEventPanel/rewards");
        foreach (var card in Scenes.All<DateEventRewardCard>().ToArray())
        {
            Game.Tap(card.Object.Find("collectButton")!);
            Game.TakeItems();
            // There are no counters to fly to.
            Game.Run(0.5);
            Assert.DoesNotContain(Scenes.All<FlyingItemView>(), coin => coin.Object.Active);
        }
        Assert.False(Guests.CanCollectRewards);
        Assert.Equal(5, Guests.Tokens);
        Assert.Contains(GalleryController.Instance.GalleryHolder.GalleryItems, id => id.StartsWith("Picnic_"));
        Game.AssertNoComplaints();
    }

    [Fact]
    public void The_kettle_makes_tea_by_itself_and_a_better_one_keeps_what_is_ready()
    {
        Assert.Equal(6, Guests.TokensToClaim);
        Guests.ClaimTokens();
        Game.Skip(TimeSpan.FromHours(1));
        Assert.Equal((6, 3), (Guests.Tokens, Guests.TokensToClaim));
        var next = Guests.DateEvent.TimeToTokens[1];
        Guests.BuyTimeToTokensLevel(next);
        Assert.Equal(0, Guests.TimeToTokensIndex);
        Picnic.AddDateEventTimeTokens(12);
        Guests.BuyTimeToTokensLevel(next);
        Assert.Equal((9, 2, 0), (Guests.Tokens, Guests.TimeToken, Guests.TokensToClaim));
        Game.CloseAndPlayOn(TimeSpan.FromHours(3));
        Game.OpenShop();
        Assert.Equal(10, Guests.TokensToClaim);
    }

    [Fact]
    public void Large_offers_come_one_after_the_other_and_small_ones_have_an_end()
    {
        foreach (var offer in Guests.DateEvent.SequenceOffers)
        {
            Assert.Equal(offer, Guests.NextSequenceOffer);
            IAPController.Instance.BuyOffer(OfferRepository.Instance.GetByID(offer)!);
        }
        Assert.Null(Guests.NextSequenceOffer);
        Assert.Equal(160, Guests.Tokens);
        CurrenciesController.Instance.Put(Crystal.ValueOf(500));
        var tea = Guests.DateEvent.CrystalOffers[0];
        // Each one is asked for twice.
        for (var i = 0; i < 10; i++) Guests.BuyDateEventCrystalOffer(tea);
        Assert.Equal((3, 190), (Guests.GetOfferPurchseCount(tea.GetID()), Guests.Tokens));
    }

    /// <summary>The next one begins with the next start of the game, as new as the first.</summary>
    [Theory]
    [InlineData("its story", true)]
    [InlineData("talk", false)]
    [InlineData("date", false)]
    [InlineData("store", false)]
    [InlineData("kettle", false)]
    public void What_is_open_at_the_end_stays_with_its_picnic(string place, bool isFirstTime)
    {
        var guests = Guests;
        guests.AddDateEventTimeTokens(10);
        guests.BuyTimeToTokensLevel(guests.DateEvent.TimeToTokens[1]);
        if (!isFirstTime) guests.IntroCompleted();
        Game.Skip(guests.Timer!.Remaining - TimeSpan.FromMinutes(1));
        DiaryTests.CloseMessages(Game);
        Game.Tap("PlayColumn/picnic");
        Game.Run(1);
        if (!isFirstTime) Game.Tap($"DateEventPanel/{place}");
        if (place is "its story" or "talk" or "date") Game.Until(() => IsTold, "a story");
        if (place == "date") Answer(isRight: true);
        Game.Skip(TimeSpan.FromMinutes(2));
        Game.Run(1);
        if (place == "date")
        {
            Answer(isRight: true);
            Game.Tap("DateQuiz/CloseBtn");
        }
        else if (IsTold) Game.SkipStory();
        Game.Run(1);
        Assert.Same(guests, Guests);
        Assert.Equal((place is "date" or "talk" ? 20 : 0, place == "talk" ? 1 : 0, true), (guests.LevelPoints, guests.StoryIndex, guests.IsIntroCompleted));
        Assert.False(Game.IsShown("DateEventPanel/date"));
        Assert.Equal(!isFirstTime, Game.Text("InfoTextWindow").Contains("The picnic is over"));
        Assert.False(Game.IsShown("PlayColumn/picnic"));
        Assert.True(IsShopOpen);

        Game.CloseAndPlayOn();
        Game.OpenShop();
        Assert.NotEqual(guests.GetID(), Guests.GetID());
        Assert.Equal((0, 0, 0, 0, false), (Guests.LevelPoints, Guests.Tokens, Guests.TimeToTokensIndex, Guests.StoryIndex, Guests.IsIntroCompleted));
        Assert.True(Game.IsShown("PlayColumn/picnic"));
        Game.AssertNoComplaints();
    }

    [Theory]
    [InlineData(0.7, "CloseBtn")]
    [InlineData(0.1, "CloseBtn")]
    [InlineData(0.1, "storeButton")]
    public void Whoever_leaves_while_she_replies_is_asked_something_else_and_keeps_tea_that_arrives_meanwhile(double seconds, string button)
    {
        Guests.IntroCompleted();
        Guests.SetTokens(1);
        DiaryTests.CloseMessages(Game);
        Game.Tap("PlayColumn/picnic");
        Game.Tap("DateEventPanel/date");
        ReadToAnswers();
        var asked = Guests.TargetQuestion;
        Picnic.ClaimDateEventTokensReward(20);
        Answer(isRight: true, seconds);
        Game.Tap($"DateQuiz/{button}");
        Assert.Equal((20, 10), (Guests.Tokens, Guests.LevelPoints));
        Assert.NotEqual(asked, Guests.TargetQuestion);
    }

    [Fact]
    public void What_she_tells_over_midnight_doesn_t_cost_the_new_day_its_story()
    {
        Guests.IntroCompleted();
        Game.Skip(TimerController.Instance.TimeToTomorrow - TimeSpan.FromMinutes(1));
        DiaryTests.CloseMessages(Game);
        Game.Tap("PlayColumn/picnic");
        Game.Tap("DateEventPanel/talk");
        Game.Until(() => IsTold, "her story");
        Game.Skip(TimeSpan.FromMinutes(1));
        Game.SkipStory();
        Assert.Equal((1, true), (Guests.StoryIndex, Guests.IsDailyStoryReady));
    }

    [Fact]
    public void A_gift_that_adds_nothing_is_kept()
    {
        Guests.AddLevelPoints(990);
        Picnic.ClaimDateEventGift("Scarf", 2);
        var scarf = Guests.DateEvent.Gifts.Find(gift => gift.GetID() == "Scarf")!;
        for (var i = 0; i < 2; i++) Picnic.GiveGift(scarf);
        Assert.Equal((1000, 1), (Guests.LevelPoints, Guests.GetGiftCount("Scarf")));
    }

    [Fact]
    public void Whoever_can_t_be_closer_is_neither_called_for_tea_nor_sold_any()
    {
        Guests.IntroCompleted();
        while (Guests.CanPlayStory) Guests.DailyStoryCompleted();
        DiaryTests.CloseMessages(Game);
        Assert.True(Game.IsShown("PlayColumn/picnic/mark"));
        Guests.AddLevelPoints(1000);
        foreach (var level in Guests.UnclaimedLevels) Guests.DateLevelRewardsCollected(level);
        Game.Tap("PlayColumn/picnic");
        Game.Run(1);
        Game.Tap("DateEventPanel/store");
        Assert.False(Game.IsShown("DateEventPanel/storeWindow"));
        Assert.Contains("as close as can be", Game.Text("InfoText"));
        Game.Tap("DateEventPanel/closePicnic");
        Game.Run(0.5);
        Assert.False(Game.IsShown("PlayColumn/picnic/mark"));
    }

    [Fact]
    public void Whoever_comes_without_tea_takes_it_from_the_full_kettle_and_begins()
    {
        Guests.IntroCompleted();
        DiaryTests.CloseMessages(Game);
        Game.Tap("PlayColumn/picnic");
        Game.Run(1);
        Game.Tap("DateEventPanel/date");
        Game.Tap("tokensWindow/claimTokensButton");
        ReadToAnswers();
        Assert.Equal(3, Scenes.All<ChoiceButton>().Count());
    }

    [Fact]
    public void What_was_reached_is_paid_in_one_window_at_the_end()
    {
        Guests.AddLevelPoints(1000);
        DiaryTests.CloseMessages(Game);
        Game.Skip(Guests.Timer!.Remaining + TimeSpan.FromMinutes(1));
        List<string> windows = [];
        for (var quiet = 0; quiet < 5; quiet++, Game.Run(1))
        {
            if (Keys.TopWindow == null) continue;
            quiet = 0;
            if (Game.IsShown("ItemsReceived/content")) windows.Add(Game.Text("ItemsReceived"));
            Game.Press(Key.Escape);
        }
        var paid = Assert.Single(windows, text => text.Contains("500"));
        Assert.Contains("Maren", paid);
        Assert.DoesNotContain("Tea", paid);
        Assert.Empty(Guests.UnclaimedLevels);
    }

    [Fact]
    public void What_was_reached_is_paid_although_nobody_was_there_at_the_end()
    {
        var (picnic, gold) = (Guests.GetID(), CurrenciesController.Instance.GetValue(Gold.Id));
        Guests.AddLevelPoints(130);
        Assert.Equal(2, Guests.CurrentLevelIndex);
        Game.CloseAndPlayOn(TimeSpan.FromDays(8));
        Game.OpenShop();
        Assert.True(CurrenciesController.Instance.GetValue(Gold.Id) >= gold + 500);
        Assert.Empty(Picnic.DateEventHolder.GetDateEventInstance(picnic)!.UnclaimedLevels);
        Assert.NotEqual(picnic, Guests.GetID());
        Assert.Equal(0, Guests.Tokens);
        Assert.Equal(0, Guests.LevelPoints);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(175, 0.375f)]
    [InlineData(500, 0.75f)]
    [InlineData(1000, 1)]
    public void Every_level_has_an_equal_part_of_the_ladder(int points, float share) =>
        Assert.Equal(share, DateEventRewardsWindow.ShareOf([100, 250, 500, 1000], points), 0.0001f);

    void ReadToAnswers()
    {
        Game.Until(() => IsTold, "the quiz");
        for (var lines = 0; !Story.Screen.Choices.IsOpen; lines++)
        {
            Assert.True(lines < 40, "She never asks.");
            Game.Run(0.3);
            Game.Press(Key.Space);
        }
        Game.Run(0.5);
    }

    void Answer(bool isRight, double seconds = 0.7)
    {
        ReadToAnswers();
        Game.Tap(Scenes.All<ChoiceButton>().First(choice => choice.Answer.Goto.StartsWith("Correct") == isRight).Object);
        Game.Run(seconds);
    }
}
