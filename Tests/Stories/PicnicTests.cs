namespace CopperKettle.Tests.Stories;

using NSCopperKettle.Model;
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

        Game.Tap("DateEventPanel/kettle");
        Game.Tap("tokensWindow/claimTokensButton");
        Game.Press(Key.Escape);
        Assert.Equal("6", Game.Text("DateEventPanel/count"));
        Game.Tap("DateEventPanel/date");
        for (var cups = 6; cups > 0; cups--) Answer(isRight: cups != 3);
        for (var lines = 0; !Game.Text("StoryScreen/textBox/text").Contains("Not a drop left"); lines++, Game.Run(0.5))
        {
            Assert.True(lines < 10, "Who has no tea can't go on.");
            Game.Press(Key.Space);
        }
        Game.Tap("DateQuiz/CloseBtn");
        Assert.Equal("50/120", Game.Text("DateEventPanel/levelPointsText"));
        Assert.Equal("0", Game.Text("DateEventPanel/count"));
        Assert.Equal("Question7", Guests.TargetQuestion);

        Picnic.ClaimDateEventGift("Scarf", 19);
        Game.Tap("DateEventPanel/gifts");
        for (var i = 0; i < 19; i++) Game.Tap(Scenes.All<GiftCard>().Last().Object);
        Game.Press(Key.Escape);
        Assert.Equal("1000/1000", Game.Text("DateEventPanel/levelPointsText"));
        Game.Tap("DateEventPanel/rewards");
        foreach (var card in Scenes.All<DateEventRewardCard>().ToArray())
        {
            Game.Tap(card.Object.Find("collectButton")!);
            Game.TakeItems();
        }
        Assert.False(Guests.CanCollectRewards);
        Assert.Equal(5, Guests.Tokens);
        Assert.Contains(GalleryController.Instance.GalleryHolder.GalleryItems, id => id.StartsWith("Picnic_"));
        Assert.Empty(Game.Complaints);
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

    [Fact]
    public void Whoever_never_closes_the_game_is_invited_to_the_next_one()
    {
        var picnic = Guests.GetID();
        Game.Skip(TimeSpan.FromDays(6));
        Game.Run(1);
        Assert.NotEqual(picnic, Guests.GetID());
        Assert.True(Game.IsShown("PlayColumn/picnic"));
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

    void Answer(bool isRight)
    {
        for (var lines = 0; !IsTold || !Story.Screen.Choices.IsOpen; lines++)
        {
            Assert.True(lines < 40, "She never asks.");
            Game.Run(0.3);
            Game.Press(Key.Space);
        }
        Game.Run(0.5);
        Game.Tap(Scenes.All<ChoiceButton>().First(choice => choice.Answer.Goto.StartsWith("Correct") == isRight).Object);
        Game.Run(0.7);
    }
}
