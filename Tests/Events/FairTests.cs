namespace CopperKettle.Tests.Events;

public sealed class FairTests
{
    static HeadlessGame Visit(int day)
    {
        var game = HeadlessGame.Start("taught", date: HeadlessGame.Today.AddDays(day)).OpenShop();
        game.Run(3);
        game.Tap("Goose/buyButton");
        game.Run(3);
        return game;
    }

    [Theory]
    [InlineData(-2, "CardFlipEventPanel/startButton")]
    [InlineData(0, "CardFlipFreeEventPanel/startButton")]
    [InlineData(2, "WheelRollEventPanel/toStall")]
    public void All_that_one_plays_with_is_in_reach_on_half_a_screen(int day, string next)
    {
        using var game = Visit(day);
        Screen.Resize(960, 1040);
        game.Run(0.5);
        Assert.Empty(Misfit.On(game));
        game.Tap(next);
        game.Run(0.5);
        Assert.Empty(Misfit.On(game));
    }

    [Fact]
    public void A_ranking_that_nobody_answers_for_says_so()
    {
        using var game = Visit(0);
        game.Faults.Fail("/api/leaderboard");
        // Until the answer from the entrance is too old.
        game.Until(() => Web.Running == 0, "the player's place");
        game.Skip(TimeSpan.FromMinutes(2));
        game.Tap("CardFlipFreeEventPanel/toRanking");
        game.Until(() => game.Text().Contains("Nobody knows the ranking"), "a word about it");
        Assert.False(game.IsShown("CardFlipFreeEventPanel/leaderboard"));
    }

    [Fact]
    public void A_guest_finds_herself_in_a_ranking()
    {
        using var game = Visit(0);
        NSServer.Server.Player = new NSServer.Model.Player(NSServer.Server.Player!.GetID(), NSServer.Model.Player.DefaultName);
        game.Tap("CardFlipFreeEventPanel/toRanking");
        game.Until(() => game.IsShown("CardFlipFreeEventPanel/leaderboard"), "the ranking");
        game.Run(0.5);
        Assert.Contains("You ", game.Text("CardFlipFreeEventPanel/leaderboard/own"));
    }

    [Fact]
    public void Whoever_has_closed_a_ranking_hears_no_refusal()
    {
        using var game = Visit(0);
        game.Until(() => Web.Running == 0, "the player's place");
        game.Skip(TimeSpan.FromMinutes(2));
        game.Faults.Fail("/api/leaderboard");
        var ranking = game.Object("CardFlipFreeEventPanel/leaderboard").Require<NSCardFlipEvent.View.CardFlipLeaderboard>();
        ranking.Show();
        ranking.Hide();
        game.Until(() => Web.Running == 0, "the refusal");
        game.Run(0.1);
        Assert.DoesNotContain("Nobody knows the ranking", game.Text());
    }
}
