namespace CopperKettle.Tests;

using NSCopperKettle.Model;
using NSGameEvent;
using NSGameEvent.Save;
using NSGameEvent.View;

/// <summary>The Long Road, from the first day of a month to the last.</summary>
public class LongRoadTests
{
    static GameEventInstance Road => GameEventController.Instance.GameEventHolder.GameEventInstance!;
    static long Crystals => CurrenciesController.Instance.GetValue(Crystal.Id);
    static long Wishes => CurrenciesController.Instance.GetValue(GachaCrystal.Id);

    static void Enter(HeadlessGame game)
    {
        if (game.IsShown("GameEventPanel/content")) return;
        game.CloseWindows();
        game.Tap("PlayColumn/longRoad");
        game.Run(1);
    }

    static void LookAt(HeadlessGame game, string week) =>
        game.Tap(Scenes.All<WeekTasksButton>().Single(tab => tab.Object.Active && tab.Object.All<Label>().Any(label => label.Text == week)).Object);

    /// <summary>Everything that lies ready at the stops.</summary>
    static void Collect(HeadlessGame game)
    {
        while (Scenes.All<GameEventRewardCard>().FirstOrDefault(card => card is { Object.Active: true, IsReady: true }) is { } ready)
        {
            game.Tap(ready.Object.Find("card/collect")!);
            game.Run(0.5);
            while (game.IsShown("ItemsReceived/content")) game.Press(Key.Escape);
        }
    }

    [Fact]
    public void Missions_lead_to_the_last_stop()
    {
        using var game = HeadlessGame.Start("late", date: new DateTime(2035, 5, 1, 10, 0, 0, DateTimeKind.Utc), seed: 7).OpenShop();
        game.Run(1);
        Enter(game);
        var (crystals, wishes, done) = (Crystals, Wishes, 0);

        // The first tap asks, the second one pays.
        game.Tap("GameEventPanel/ticket");
        Assert.Equal(crystals, Crystals);
        game.Tap("GameEventPanel/ticket");
        Assert.Equal(crystals - 250, Crystals);
        game.Run(3);

        for (var week = 0; week < 4; week++)
        {
            Enter(game);
            game.Tap("GameEventPanel/missions");
            LookAt(game, week == 0 ? "Start" : $"Week {week}");
            while (Road.WeeklyTasks[week].Tasks.Count > 0)
            {
                foreach (var task in Road.WeeklyTasks[week].Tasks) task.GameTaskInstance!.StepCompletedAction!(task.GameTaskInstance.StepsNeeded);
                // What was done is drawn when the week is looked at.
                game.Press(Key.Escape);
                game.Tap("GameEventPanel/missions");
                game.Tap(Scenes.All<GameEventTaskView>().First(row => row.Object.Active && row.Object.Find("claim")!.Active).Object.Find("claim")!);
                done++;
            }
            game.Press(Key.Escape);
            Collect(game);
            game.CloseWindows();
            if (week < 3) game.Skip(TimeSpan.FromDays(7));
        }

        Assert.Equal(36, done);
        Assert.Equal(4 * 3 * (30 + 45 + 60), Road.Points);
        Assert.All(Road.GameEvent.Rewards, stop => Assert.True(Road.IsRewardClaimed(stop.GetID())));
        Assert.Equal(crystals - 250 + 8 + 10 + 60 + 15, Crystals);
        Assert.Equal(wishes + 2 + 5 + 3, Wishes);
        game.AssertNoComplaints();
    }

    [Fact]
    public void Reached_treats_come_by_themselves_and_the_next_road_begins()
    {
        using var game = HeadlessGame.Start("taught", date: new DateTime(2035, 5, 20, 10, 0, 0, DateTimeKind.Utc)).OpenShop();
        game.Run(1);
        var (old, crystals) = (Road.GetID(), Crystals);
        GameEventController.Instance.AddEventPoints(850);

        // 8 and 10 stand at free stops, 60 at a golden one.
        for (var start = 0; start < 3; start++)
        {
            game.CloseAndPlayOn(TimeSpan.FromDays(start == 0 ? 14 : 0));
            game.OpenShop();
            game.Run(3);
            Assert.Equal(crystals + 18, Crystals);
            Assert.NotEqual(old, Road.GetID());
            Assert.Equal(0, Road.Points);
        }
        game.AssertNoComplaints();
    }

    [Fact]
    public void Nobody_is_called_to_missions_who_has_arrived()
    {
        using var game = HeadlessGame.Start("taught", date: new DateTime(2035, 5, 20, 10, 0, 0, DateTimeKind.Utc)).OpenShop();
        game.Run(1);
        Assert.True(game.IsShown("PlayColumn/longRoad/dot/mark"));
        GameEventController.Instance.AddEventPoints(1500);
        game.Run(1);
        Assert.False(game.IsShown("PlayColumn/longRoad/dot/mark"));
        game.AssertNoComplaints();
    }

    [Fact]
    public void A_button_is_quiet_until_its_price_can_be_paid()
    {
        using var game = HeadlessGame.Start("taught", date: new DateTime(2035, 5, 1, 10, 0, 0, DateTimeKind.Utc)).OpenShop();
        CurrenciesController.Instance.Take(Crystal.ValueOf((int)Crystals));
        game.Run(1);
        Enter(game);
        string Look() => Theme.Current.Buttons.First(style => style.Value.Look == game.Object("GameEventPanel/ticket").Require<Button>().Look).Key;
        Assert.Equal("quiet", Look());
        CurrenciesController.Instance.Put(Crystal.ValueOf(250));
        Assert.Equal("secondary", Look());
    }

    [Fact]
    public void At_midnight_the_windows_turn_to_the_new_road()
    {
        using var game = HeadlessGame.Start("taught", date: new DateTime(2035, 5, 31, 23, 59, 0, DateTimeKind.Utc)).OpenShop();
        game.Run(1);
        var (old, crystals) = (Road.GetID(), Crystals);
        GameEventController.Instance.AddEventPoints(300);
        Enter(game);
        game.Tap("GameEventPanel/missions");
        LookAt(game, "Week 3");
        game.Run(70);
        game.CloseWindows();
        Assert.Equal(crystals + 8, Crystals);
        Assert.NotEqual(old, Road.GetID());

        Enter(game);
        Assert.DoesNotContain(Scenes.All<GameEventRewardCard>(), card => card is { Object.Active: true, IsReady: true });
        game.Tap("GameEventPanel/missions");
        Assert.Equal([false, true, true, true], Scenes.All<WeekTasksButton>().Where(tab => tab.Object.Active).Select(tab => tab.Object.Find("lockIcon")!.Active).Order());
        // Not the week that was looked at on the old road.
        Assert.Equal([true, false, false, false], Road.WeeklyTasks.Select(week => week.Seen));
        game.AssertNoComplaints();
    }
}
