namespace CopperKettle.Tests.Interface;

using NSCopperKettle.Save;

public sealed class KeyboardTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("rich").OpenShop();

    public void Dispose() => game.Dispose();

    static string Purse => Json.Write(Profile.Instance.ProfileData!.Currencies);

    [Fact]
    public void Enter_buys_and_begins_nothing_on_a_screen_that_asks_nothing()
    {
        string[] places =
        [
            "BottomMenu/craft", "BottomMenu/buildings", "BottomMenu/quests", "BottomMenu/characters", "BottomMenu/diary", "BottomMenu/gacha", "BottomMenu/chat",
            "PlayColumn/seasonPass", "PlayColumn/longRoad", "PlayColumn/picnic", "PlayColumn/lightShow", "StoreColumn/store",
        ];
        foreach (var place in places)
        {
            game.Tap(place);
            game.SkipStory();
            game.CloseWindowsOver("Panels/");
            var before = (place, Keys.TopWindow, Purse);
            for (var i = 0; i < 3; i++) game.Press(Key.Enter);
            Assert.Equal(before, (place, Keys.TopWindow, Purse));
            game.CloseWindows();
        }
    }

    [Fact]
    public void Escape_puts_a_bought_piece_back_and_opens_no_menu()
    {
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        game.Tap(game.Object("FurniturePanel").All<Button>(includeInactive: false).First(button => button.Object.Name == "currencyView").Object);
        Assert.True(game.IsShown("AddMapObjectInShop/content"));
        game.Press(Key.Escape);
        Assert.False(game.IsShown("AddMapObjectInShop/content"));
        Assert.False(game.IsShown("MainMenu/content"));
    }

    [Fact]
    public void Enter_keeps_what_a_question_would_take_away()
    {
        var answers = 0;
        UIController.Instance.OpenYesNoWindow("Broken gear", "Leave it behind?", () => answers++);
        game.Press(Key.Enter);
        Assert.Equal((0, false), (answers, game.IsShown("YesNoWindow/content")));
    }

    [Fact]
    public void Who_won_nothing_closes_the_ranking_with_a_key_too()
    {
        NSCardFlipEvent.CardFlipEventController.Instance.NotifyAll("OnClaimLeaderboardRewards", 40, new List<NSReward.Model.Reward>(), "");
        game.Run(0.5);
        Assert.True(game.IsShown("CardFlipLeaderboardRewards/content"));
        game.Press(Key.Escape);
        Assert.False(game.IsShown("CardFlipLeaderboardRewards/content"));
    }
}
