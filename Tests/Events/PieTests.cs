namespace CopperKettle.Tests.Events;

using System.Numerics;
using NSCardFlipEvent;
using NSCardFlipEvent.Model;
using NSCopperKettle.Model;
using NSFairs.View;
using NSReward.Model;

public sealed class PieTests() : FairGame(Wednesday)
{
    static bool IsBurnt => Pies!.GetNextReward() is CardFlipEventDeathCard;

    /// <summary>Bakes again whatever is burnt, and pays for it.</summary>
    void BakeTo(int step)
    {
        while (Pies!.CurrentStep < step)
        {
            var (wasBurnt, price, spoons) = (IsBurnt, Pies.ContinuePrice, Held(CardFlipFreeEvent.CurrencyId));
            Pick();
            if (!wasBurnt) continue;
            Game.Tap("payOption/bakeAgain");
            Game.Run(0.5);
            Assert.Equal(spoons - price.Value, Held(CardFlipFreeEvent.CurrencyId));
        }
    }

    [Fact]
    public void The_question_whether_to_stop_ends_with_the_contest()
    {
        Give(CardFlipFreeEvent.CurrencyId, 100);
        Game.Skip(TimeSpan.FromHours(37.9));
        Game.Run(2);
        Game.CloseWindows();
        FollowGoose();
        Game.Tap("CardFlipFreeEventPanel/startButton");
        BakeTo(1);
        Game.Run(1);
        Assert.All(Scenes.All<Prize>().Where(prize => prize.Object.Active), prize => Assert.True(Vector2.Distance(prize.Rect.Middle(), prize.Picture.Rect.Middle()) < 1));
        Game.Tap("CardFlipFreeEventPanel/collectAll");
        Assert.True(Game.IsShown("YesNoWindow/content"));
        Game.Skip(TimeSpan.FromMinutes(7));
        Assert.False(Game.IsShown("YesNoWindow/content"));
        Assert.Contains("over", Game.Text("InfoTextWindow"));
    }

    [Fact]
    public void The_last_pie_brings_a_chest_then_all_prizes_and_a_place_in_the_ranking()
    {
        Give(CardFlipFreeEvent.CurrencyId, 100);
        FollowGoose();
        Game.Tap("CardFlipFreeEventPanel/startButton");
        BakeTo(12);
        Assert.True(Game.IsShown("chestWindow/openChest"));

        // Whoever leaves before it is opened finds it opened.
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Game.Run(3);
        FollowGoose();
        List<Reward> prizes = [.. Enumerable.Range(0, 12).Select(Pies!.GetReward)];
        Game.Tap("CardFlipFreeEventPanel/continueButton");
        Game.Run(0.5);
        Assert.False(Pies.HasChest);
        Game.Press(Key.Escape);
        Game.Run(0.5);
        var before = Owned(prizes);
        Game.Tap("claimWindow/claim");
        Assert.Equal(With(before, prizes), Owned(prizes));
        CardFlipEventController.Instance.ClaimFreeRewards();
        Assert.Equal(With(before, prizes), Owned(prizes));
        Game.Run(2);
        Game.Until(() => Game.Text("toRanking").Contains("You are number"), "the place");

        // On Friday the ranking pays by itself, also who was not there.
        Game.CloseAndPlayOn(TimeSpan.FromDays(2));
        Game.OpenShop();
        Game.Until(() => Game.IsShown("FlirtSceneRevealView/skipButton"), "the heroine among the prizes");
        Game.Press(Key.Escape);
        Game.Until(() => Game.IsShown("CardFlipLeaderboardRewards/content"), "the final place");
        Assert.Contains("Great Pie Contest", Game.Text("CardFlipLeaderboardRewards"));
        Assert.Contains("You came in at number", Game.Text("CardFlipLeaderboardRewards"));
        Assert.Null(Pies);
        Assert.NotNull(Wheel);
        Game.Press(Key.Escape);
        var crystals = Held("Crystal");
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Game.Run(4);
        Assert.False(Game.IsShown("CardFlipLeaderboardRewards/content"));
        Assert.Equal(crystals, Held("Crystal"));
    }

    [Fact]
    public void A_burnt_pie_stops_the_round_and_takes_nothing()
    {
        FollowGoose();
        Game.Tap("CardFlipFreeEventPanel/startButton");
        Give(CardFlipFreeEvent.CurrencyId, 50);
        BakeTo(2);
        while (!IsBurnt) Pies!.BuyContinueRun();
        Pick();
        var spoons = Held(CardFlipFreeEvent.CurrencyId);
        Game.Press(Key.Escape);
        Assert.Equal(spoons, Held(CardFlipFreeEvent.CurrencyId));
        Game.Tap("CardFlipFreeEventPanel/continueButton");
        Game.Run(0.5);
        Assert.True(Game.IsShown("payOption/bakeAgain"));

        // It is the same question after another start.
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Game.Run(3);
        FollowGoose();
        Game.Tap("CardFlipFreeEventPanel/continueButton");
        Game.Run(0.5);
        List<Reward> prizes = [.. Enumerable.Range(0, 2).Select(Pies!.GetReward)];
        var before = Owned(prizes);

        // Without spoons Enter asks whether to stop, and doesn't lead to the store.
        CurrenciesController.Instance.Take(new Currency((int)Held(CardFlipFreeEvent.CurrencyId), CardFlipFreeEvent.CurrencyId));
        Game.Press(Key.Enter);
        Game.Press(Key.Enter);
        Game.Run(0.5);
        Game.Tap("claimWindow/claim");
        Assert.Equal(With(before, prizes), Owned(prizes));
        Assert.False(Pies.IsNewRun);
        Assert.True(Game.IsShown("CardFlipFreeEventPanel/startButton"));
        Game.Run(1);
    }

    [Fact]
    public void Who_has_no_points_is_promised_no_prize()
    {
        FollowGoose();
        Game.Tap("CardFlipFreeEventPanel/toRanking");
        Game.Until(() => Game.IsShown("leaderboard/own/playersLeaderboardCard"), "the own place");
        Assert.EndsWith(" 0", Game.Text("leaderboard/own").Trim());
        Game.Run(1);
    }

    /// <summary>The second time the game is closed before the server answers again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_final_place_is_paid_once_when_the_server_answers_late(bool closes)
    {
        Pies!.NewRun();
        for (var i = 0; i < 500; i++) Pies.AddStep();
        // It doesn't hear of the last pies either.
        Game.Server.Faults.Fail("POST /api/leaderboard/update-score");
        Pies.ClaimRewards();
        List<Reward> prizes = CardFlipFreeEventRepository.Instance.GetFirst()!.GetLeaderboardRewards(0);
        Assert.NotEmpty(prizes);
        Game.Run(1);
        Game.Server.Faults.Fail("GET /api/leaderboard/get-player-group");
        Game.Skip(TimeSpan.FromDays(2));
        Game.Run(3);
        Assert.Null(Pies);
        var before = Owned(prizes);
        Game.Run(60);
        Assert.Equal(before, Owned(prizes));
        if (closes) Game.CloseAndPlayOn();
        Game.Until(() => Web.Running == 0, "the last refusal");
        Game.Server.Faults.Clear();
        Game.Complaints.Clear();
        if (closes) Game.OpenShop();
        Game.Until(() => Held("Crystal") > before["Crystal"], "the prizes");
        Assert.Equal(With(before, prizes), Owned(prizes));
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Game.Run(40);
        Assert.Equal(With(before, prizes), Owned(prizes));
    }
}
