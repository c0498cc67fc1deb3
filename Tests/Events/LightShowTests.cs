namespace CopperKettle.Tests;

using NSCopperKettle.Model;
using NSReward.Model;
using NSTappingEvent;
using NSTappingEvent.Model;
using NSTappingEvent.Save;

/// <summary>Ysra's Light Show, from the 10th to the 21st of a month.</summary>
public class LightShowTests
{
    static readonly DateTime evening = new(2035, 5, 12, 10, 0, 0, DateTimeKind.Utc);

    static TappingEventInstance Show => TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent!;
    static long Held(string currency) => CurrenciesController.Instance.GetValue(currency);

    static void OpenTheatre(HeadlessGame game)
    {
        game.Tap("PlayColumn/lightShow");
        game.Run(1);
    }

    static void Clap(HeadlessGame game)
    {
        // Ten a second.
        game.Tap("TappingEventPanel/cheerArea");
        game.Run(0.033);
    }

    [Fact]
    public void The_story_comes_first_and_every_clap_counts()
    {
        using var game = HeadlessGame.Start("taught", date: evening).OpenShop();
        game.Run(1);
        OpenTheatre(game);
        game.Until(() => game.IsShown("StoryScreen"), "the story");
        game.SkipStory();
        // The help lies over the stage now. Its first reading brings something.
        while (game.IsShown("TutorialPanel/turn")) game.Tap("TutorialPanel/turn");
        game.Run(0.5);
        while (Keys.TopWindow is Component { Object.Parent.Name: not "TappingEventPanel" })
        {
            game.Press(Key.Escape);
            game.Run(0.5);
        }
        Assert.True(game.IsShown("TappingEventPanel/content"));

        for (var i = 0; i < 30; i++) Clap(game);
        for (var i = 0; i < 10; i++) game.Press(Key.Space);
        Assert.Equal((80, 200L), (Show.Stamina, Show.Pleasure));
        game.AssertNoComplaints();
    }

    [Fact]
    public void All_acts_are_played_and_paid_once()
    {
        using var game = HeadlessGame.Start("taught", date: evening, seed: 7).OpenShop();
        game.Run(1);
        Show.TutorialCompleted();
        var (crystals, wishes) = (Held(Crystal.Id), Held(GachaCrystal.Id));
        var friendship = 0;
        bool IsMarked() => game.IsShown("PlayColumn/lightShow/dot/mark");
        Assert.False(IsMarked());

        for (var visit = 0; !Show.IsEventCompleted || IsMarked(); visit++)
        {
            Assert.True(visit < 60, "The show can't be played to its end.");
            OpenTheatre(game);
            while (Show.CanSpendStamina)
                if (game.IsShown("TappingEventPanel/spendAllStamina")) game.Tap("TappingEventPanel/spendAllStamina");
                else Clap(game);
            // Only the mark calls the player back.
            game.CloseWindows();
            if (IsMarked()) OpenTheatre(game);
            if (Show.UnlcaimedRewardsCount > 0)
            {
                game.Tap("TappingEventPanel/toRewards");
                game.Tap(Buttons("rewardsWindow/tappingEventRewardCard", "collectButton").First());
                game.Run(5);
                game.CloseWindows();
            }
            if (Show.CanLevelUpIntimacy)
            {
                if (!game.IsShown("TappingEventPanel/content")) OpenTheatre(game);
                game.Tap("TappingEventPanel/toFriendship");
                game.Tap(Buttons("intimacyLevelsWindow/intimacyLevelCard", "collectButton").First(button => button.Require<Button>().Interactable));
                friendship += Show.CurrentIntimacyLevel.CostForLevelUp;
            }
            game.CloseWindows();
            game.Skip(TimeSpan.FromHours(2));
            game.CloseWindows();
        }

        Assert.Equal(0, Show.UnlcaimedRewardsCount);
        Assert.Equal(10, Held(Crystal.Id) - crystals);
        Assert.Equal(1, Held(GachaCrystal.Id) - wishes);
        Assert.Equal(115, friendship + Show.Intimacy);
        Assert.Equal(["Light_Show_1", "Light_Show_2", "Light_Show_3", "Light_Show_4"], Show.UnlockedAnimations);

        game.Skip(TimeSpan.FromDays(11));
        Assert.False(game.IsShown("PlayColumn/lightShow"));
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal(1, Held(GachaCrystal.Id) - wishes);
        game.AssertNoComplaints();
    }

    static IEnumerable<SceneObject> Buttons(string card, string button) =>
        Scenes.All<Button>().Select(found => found.Object).Where(found => found.Active && found.Name == button && found.Path.Contains(card.Split('/')[0], StringComparison.Ordinal));

    [Fact]
    public void What_was_earned_comes_once_when_the_game_was_closed_over_the_end()
    {
        using var game = HeadlessGame.Start("taught", date: evening).OpenShop();
        game.Run(1);
        Play(acts: 2);
        var crystals = Held(Crystal.Id);

        for (var start = 0; start < 3; start++)
        {
            game.CloseAndPlayOn(TimeSpan.FromDays(start == 0 ? 12 : 0));
            game.OpenShop();
            game.Run(3);
            Assert.Equal(10, Held(Crystal.Id) - crystals);
            Assert.False(game.IsShown("PlayColumn/lightShow"));
        }
        game.AssertNoComplaints();
    }

    [Fact]
    public void It_ends_at_midnight_before_the_eyes_of_the_audience()
    {
        using var game = HeadlessGame.Start("taught", date: new DateTime(2035, 5, 21, 23, 59, 0, DateTimeKind.Utc)).OpenShop();
        Play(acts: 2);
        Show.TutorialCompleted();
        var crystals = Held(Crystal.Id);
        OpenTheatre(game);
        game.Run(70);
        Assert.False(game.IsShown("TappingEventPanel/content"));
        Assert.Equal(10, Held(Crystal.Id) - crystals);

        // Whoever never closes the game sees the next month's too.
        game.Skip(TimeSpan.FromDays(20));
        game.Run(1);
        Assert.True(game.IsShown("PlayColumn/lightShow"));
        Assert.Equal((0, 0L), (Show.PleasureLevel, Show.Pleasure));
        game.AssertNoComplaints();
    }

    [Fact]
    public void It_can_be_over_before_its_story_is_told()
    {
        using var game = HeadlessGame.Start("taught", date: new DateTime(2035, 5, 21, 23, 59, 0, DateTimeKind.Utc)).OpenShop();
        OpenTheatre(game);
        game.Until(() => game.IsShown("StoryScreen"), "the story");
        game.Run(60);
        game.SkipStory();
        game.Run(0.5);
        Assert.False(game.IsShown("TappingEventPanel/content"));
        Assert.Contains("This fair is over", game.Text("InfoTextWindow"));
        game.AssertNoComplaints();
    }

    static void Play(int acts)
    {
        while (Show.PleasureLevel < acts)
        {
            Show.RefillStamina();
            Show.SpendAllStamina();
        }
    }

    [Fact]
    public void Energy_comes_back_by_the_minute_also_while_the_game_is_closed()
    {
        using var game = HeadlessGame.Start("taught", date: evening).OpenShop();
        Show.SpendAllStamina();
        var due = Show.StaminaTimer!.ScheduledAt;
        game.CloseAndPlayOn(TimeSpan.FromSeconds(445));
        game.OpenShop();
        var now = TimerController.Instance.DateTimeNow;
        Assert.Equal((int)(now - due).TotalMinutes + 1, Show.Stamina);
        // It still comes at the same second.
        Assert.InRange(((Show.StaminaTimer!.ScheduledAt - due).TotalSeconds + 1) % 60, 0, 2);
    }

    /// <summary>Their price would round to nothing, and nothing is what "Free" once brought.</summary>
    [Fact]
    public void The_last_points_of_energy_are_not_for_sale()
    {
        using var game = HeadlessGame.Start("rich", date: evening).OpenShop();
        Show.TutorialCompleted();
        OpenTheatre(game);
        for (var i = 0; i < 3; i++) Clap(game);
        game.Tap("TappingEventPanel/refillStaminaButton");
        Assert.False(game.IsShown("refillStamina/refill"));
        game.Tap("refillStamina/gotIt");
        for (var i = 0; i < 57; i++) Clap(game);
        game.Tap("TappingEventPanel/refillStaminaButton");
        Assert.Contains("5", game.Text("refillStamina/refill"));
        game.Tap("refillStamina/refill");
        Assert.Equal((120, 1), (Show.Stamina, Show.StaminaRefillCount));
        game.AssertNoComplaints();
    }

    [Theory]
    [InlineData(0, 50)]
    [InlineData(1, 100)]
    [InlineData(2, 100)]
    [InlineData(3, 200)]
    [InlineData(9, 200)]
    public void Refills_become_dearer(int bought, int price)
    {
        var row = new TappingEvent { refillStaminaPrices = [new("50", 0), new("100", 2), new("200", 5)] };
        Assert.Equal(price, row.GetRefillPrice(bought));
    }

    [Fact]
    public void A_known_act_brings_something_else()
    {
        using var game = HeadlessGame.Start("taught", date: evening).OpenShop();
        Play(acts: 1);
        var first = Show.TappingEvent.PleasureLevels[0];
        Assert.Contains(Show.GetPleasureLevelRewards(first), reward => reward is TappingEventAnimation);
        game.CloseAndPlayOn(TimeSpan.FromDays(31));
        game.OpenShop();
        Assert.Equal(["GiftReward", "TappingEventIntimacy"], Show.GetPleasureLevelRewards(first).Select(reward => reward.GetType().Name));
    }
}
