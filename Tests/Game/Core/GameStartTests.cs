/*
 * Checks the order in which a start of the shop announces its steps, and where the news of the day
 * falls among them. One Ear listens to both DailyController and GameController, so its single list
 * shows how their events interleave. ListenToTheStart must be called before OpenShop, because it
 * attaches the Ear as the Main scene loads; each start that is checked gets a new Ear.
 * CloseAndPlayOn carries the player over to the next start.
 */
namespace CopperKettle.Tests.Core;

using CopperKettle.Backend;
using CopperKettle.Hosting;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSDaily;

public class GameStartTests
{
    sealed class Ear : IObserver
    {
        public readonly List<string> Heard = [];
        /// <summary>
        /// The racks are counted during delivery, so the entry shows that the new profile already
        /// holds its rack when this observer is told.
        /// </summary>
        [ObserverMethod] void OnNewGameStart() => Heard.Add($"new game with {Profile.Instance.ProfileData!.Racks.InShop.Count} rack");
        [ObserverMethod] void OnInitializeControllers() => Heard.Add("controllers");
        [ObserverMethod] void OnGameStarted() => Heard.Add("started");
        [ObserverMethod] void OnInitializeTuorial() => Heard.Add("tutorial");
        [ObserverMethod] void OnNewDayStarted() => Heard.Add("new day");
        [ObserverMethod] void OnSameDayStarted() => Heard.Add("same day");
    }

    static Ear ListenToTheStart()
    {
        var ear = new Ear();
        // The start is announced after Main has loaded, so this is the moment to attach; after
        // OpenShop it would be too late.
        Scenes.Loaded += scene =>
        {
            if (scene.Name != "Main") return;
            DailyController.Instance.Attach(ear);
            GameController.Instance.Attach(ear);
        };
        return ear;
    }

    [Fact]
    public void A_start_is_told_in_order_and_says_whether_a_new_day_began()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        var ear = ListenToTheStart();
        game.OpenShop();
        // The day is announced between the controllers and the start of the game, so handlers of a
        // new day can count on initialised controllers.
        Assert.Equal(["new game with 1 rack", "controllers", "new day", "started", "tutorial"], ear.Heard);
        game.CloseAndPlayOn(later: TimeSpan.FromHours(13));
        ear = ListenToTheStart();
        game.OpenShop();
        // The profile was kept, so no new game is announced from the second start on.
        Assert.Equal(["controllers", "same day", "started", "tutorial"], ear.Heard);
        game.CloseAndPlayOn(later: TimeSpan.FromDays(3));
        ear = ListenToTheStart();
        game.OpenShop();
        Assert.Equal(["controllers", "new day", "started", "tutorial"], ear.Heard);
    }

    sealed class Fault : IObserver
    {
        [ObserverMethod] void OnNewGameStart() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_new_game_that_broke_off_isnt_kept_and_begins_anew_next_time()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        // If this handler outlived CloseAndPlayOn, Fault would throw again on the second start and
        // the new game would break off once more.
        Scenes.Loaded += scene =>
        {
            if (scene.Name == "Main") GameController.Instance.Attach(new Fault());
        };
        game.OpenShop();
        // OpenShop does not throw; the failure ends up as one complaint.
        Assert.Contains("broken", Assert.Single(game.Complaints));
        game.CloseAndPlayOn();
        var ear = ListenToTheStart();
        game.OpenShop();
        // Hearing of a new game again shows that the broken attempt was not kept, and the count of
        // 1 that its rack was not doubled.
        Assert.Equal("new game with 1 rack", ear.Heard[0]);
    }

    [Fact]
    public void Each_midnight_is_told_once_while_the_shop_is_open()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer(), date: new DateTime(2035, 5, 16, 23, 50, 0)).OpenShop();
        var ear = new Ear();
        // Attached after opening, this Ear misses the news of the start, so the first midnight
        // gives its first entry.
        DailyController.Instance.Attach(ear);
        game.Skip(TimeSpan.FromMinutes(11));
        game.Skip(TimeSpan.FromHours(23));
        Assert.Equal(["new day"], ear.Heard);
        game.Skip(TimeSpan.FromHours(1));
        Assert.Equal(["new day", "new day"], ear.Heard);
    }

    [Fact]
    public void A_day_when_the_clock_ran_ahead_doesnt_hold_up_the_next()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        game.CloseAndPlayOn(later: TimeSpan.FromDays(-30));
        var ear = ListenToTheStart();
        game.OpenShop();
        // Fifteen hours from the default start time cross midnight, which adds the last entry
        // after the tutorial.
        game.Skip(TimeSpan.FromHours(15));
        Assert.Equal(["controllers", "same day", "started", "tutorial", "new day"], ear.Heard);
    }
}
