namespace CopperKettle.Tests.Stories;

using NSChat;
using NSChat.Save;
using NSChat.View;
using NSCopperKettle.Model;
using NSDiary;
using NSGallery;
using NSGallery.View;

public sealed class LetterTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("rich").OpenShop();

    static ChatHolder Letters => ChatController.Instance.ChatHolder;

    /// <summary>How it works is said before it begins.</summary>
    void OpenFirstChat()
    {
        game.Tap("BottomMenu/chat");
        game.Tap("infoPanel/turn");
        game.TakeItems();
    }

    /// <summary>The first answer, or the picture.</summary>
    void Answer()
    {
        for (var i = 0; !Scenes.All<PlayersChoiceView>().Any(); i++, game.Run(0.5)) Assert.True(i < 20, $"Nothing to answer:\n{game.Text("ChatStoryView")}");
        game.Run(0.1);
        game.Tap(Scenes.All<PlayersChoiceView>().First().Object.First<Button>()!.Object);
    }

    /// <summary>Crystals are asked for twice.</summary>
    void BuyLetters()
    {
        game.Tap("ChatPanel/refill");
        game.Tap("refillEnergy/fill");
        game.Tap("refillEnergy/fill");
        Assert.False(game.IsShown("refillEnergy"));
        Assert.Equal("10/10", game.Text("ChatPanel/lettersLeft"));
    }

    [Fact]
    public void Every_letter_can_be_answered_and_every_picture_hangs_in_the_gallery()
    {
        // A newcomer finds one heroine with one story, and the rest after its picture.
        OpenFirstChat();
        Assert.Single(Scenes.All<ChatCard>());
        for (var i = 0; i < 4; i++) Answer();
        Assert.Equal("4/10", game.Text("ChatPanel/lettersLeft"));
        game.Tap("ChatPanel/closePicture");
        game.Tap("ChatPanel/closeChat");

        DiaryTests.MeetEverybody();
        DiaryTests.CloseMessages(game);
        foreach (var girl in DiaryController.Instance.Girls.GirlInstances) girl.AddAffinity(250);
        CurrenciesController.Instance.Put(Crystal.ValueOf(1000));
        game.Tap("BottomMenu/chat");
        Assert.Equal(ChatRepository.Instance.GetCount(), Scenes.All<ChatCard>().Count());
        foreach (var chat in Scenes.All<ChatCard>().ToArray())
        {
            game.Tap(chat.Object);
            foreach (var story in Scenes.All<StoryCard>().ToArray())
            {
                game.Tap(story.Object);
                for (var i = 0; i < 4 && !story.Object.Find("completed")!.Active; i++)
                {
                    if (Letters.Energy < 3) BuyLetters();
                    Answer();
                    if (game.IsShown("ChatPanel/closePicture")) game.Tap("ChatPanel/closePicture");
                }
                Assert.True(story.Object.Find("completed")!.Active, $"{chat.Chat}: {game.Text("ChatStoryView")}");
            }
        }
        game.Tap("ChatPanel/closeChat");
        GalleryController.Instance.OpenGallery();
        Assert.StartsWith($"{Scenes.All<GalleryItemCard>().Count()}/", game.Text("GalleryPanel/unlockedArtText"));
        game.Tap("GalleryPanel/adventuresButton");
        var earned = GalleryGroupRepository.Instance.GetByID("Adventures")!.List.FindAll(id => GalleryController.Instance.IsUnlocked(GalleryItemRepository.Instance.GetByID(id)!));
        Assert.Equal(2 * ChatRepository.Instance.GetCount(), earned.Count(id => id.Contains("_Chat_")));
        Assert.Equal(earned.Count, Scenes.All<GalleryItemCard>().Count());
        game.AssertNoComplaints();
    }

    [Fact]
    public void Without_letters_nothing_is_sent_and_they_are_what_is_missing()
    {
        Letters.TakeEnergy(10);
        OpenFirstChat();
        Answer();
        Assert.Contains("Still missing: 1 letter", game.Text("InfoText"));
        Assert.Empty(Letters.ChatInstances[0].UnlockedStorybits);
        Assert.Equal(0, Letters.Energy);
    }

    [Fact]
    public void A_letter_that_comes_while_one_thinks_about_buying_it_is_not_paid()
    {
        Letters.TakeEnergy(2);
        OpenFirstChat();
        var crystals = CurrenciesController.Instance.GetValue(Crystal.Id);
        game.Tap("ChatPanel/refill");
        game.Skip(TimeSpan.FromMinutes(6));
        game.Tap("refillEnergy/fill");
        game.Tap("refillEnergy/fill");
        Assert.Equal((10, crystals - 2), (Letters.Energy, CurrenciesController.Instance.GetValue(Crystal.Id)));
    }

    [Fact]
    public void Letters_are_offered_to_whoever_asks_for_them_not_at_the_next_visit()
    {
        OpenFirstChat();
        game.Tap("ChatPanel/refill");
        // A heroine is met.
        UIController.Instance.ShowMainScreen();
        game.Tap("BottomMenu/chat");
        Assert.False(game.IsShown("refillEnergy"));
    }

    [Fact]
    public void What_can_be_answered_stays_in_sight_while_a_small_face_is_chosen()
    {
        OpenFirstChat();
        for (var i = 0; i < 3; i++) Answer();
        game.Until(() => Scenes.All<PlayersChoiceView>().Any(), "the picture");
        game.Run(1);
        game.Tap(Scenes.All<GirlTextView>().Last().Object.Find("chooseEmoji")!);
        game.Run(0.5);
        Assert.Equal(0, Scenes.All<ChatStoryView>().Single().Object.First<ScrollView>()!.VerticalPosition, 0.01f);
    }

    [Fact]
    public void Whoever_closes_the_game_over_the_first_picture_has_been_introduced()
    {
        OpenFirstChat();
        for (var i = 0; i < 4; i++) Answer();
        game.Run(1);
        Assert.True(game.IsShown("ChatPanel/closePicture"));
        game.CloseAndPlayOn();
        game.OpenShop();
        game.Tap("BottomMenu/chat");
        game.Run(1);
        Assert.True(Scenes.All<ChatCard>().Count() > 1);
    }

    [Fact]
    public void Letters_closed_in_the_middle_go_on_though_nobody_is_marked()
    {
        Letters.TutorialCompleted();
        game.Tap("BottomMenu/chat");
        game.Run(0.5);
        game.Tap("ChatPanel/toggle");
        game.Tap("ChatPanel/closeChat");
        game.Tap("BottomMenu/chat");
        Assert.Empty(Scenes.All<ChatCard>());
        Answer();
    }

    /// <summary>One every five minutes, also while the game is closed. The beat stays, and ten is the end.</summary>
    [Theory]
    [InlineData(4, 2)]
    [InlineData(26, 7)]
    [InlineData(600, 10)]
    public void Letters_come_by_themselves(int minutes, int held)
    {
        Letters.TakeEnergy(8);
        var beat = Letters.EnergyTimer!.ScheduledAt;
        game.CloseAndPlayOn(TimeSpan.FromMinutes(minutes));
        game.OpenShop();
        Assert.Equal(held, Letters.Energy);
        Assert.Equal(0, Math.IEEERemainder((Letters.EnergyTimer!.ScheduledAt - beat).TotalSeconds, 300), 0.5);
    }

    public void Dispose() => game.Dispose();
}
