/*
 * Checks when DailyController announces a new day, using a headless game whose clock the tests
 * move. Open attaches an observer while the shop starts and returns its list, which goes on
 * filling, so later skips show up in the same list. After CloseAndPlayOn the test calls Open again
 * to hear the next start.
 */
namespace CopperKettle.Tests.Core;

using CopperKettle.Backend;
using NSCopperKettle.Base;
using NSDaily;

public class DayTests
{
    sealed class Ear : IObserver
    {
        public readonly List<string> Heard = [];
        [ObserverMethod] void OnNewDayStarted() => Heard.Add("new day");
        [ObserverMethod] void OnSameDayStarted() => Heard.Add("same day");
    }

    /// <summary>What the features hear while the shop opens and afterwards.</summary>
    static List<string> Open(HeadlessGame game)
    {
        var ear = new Ear();
        // The first announcement comes during opening, so attaching after OpenShop would miss it.
        Scenes.Loaded += scene =>
        {
            if (scene.Name == "Main") DailyController.Instance.Attach(ear);
        };
        game.OpenShop();
        return ear.Heard;
    }

    [Fact]
    public void Each_start_says_whether_a_new_day_began()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer());
        Assert.Equal(["new day"], Open(game));
        // From the default start time, 13 hours stay within the day.
        game.CloseAndPlayOn(later: TimeSpan.FromHours(13));
        Assert.Equal(["same day"], Open(game));
        game.CloseAndPlayOn(later: TimeSpan.FromDays(3));
        Assert.Equal(["new day"], Open(game));
    }

    [Fact]
    public void Each_midnight_is_told_once_while_the_shop_is_open()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer(), date: new DateTime(2035, 5, 16, 23, 50, 0));
        var heard = Open(game);
        // From 23:50, 11 minutes lead to 00:01 and the second entry. Another 23 hours end at 23:01
        // without news, and one hour more crosses midnight again.
        game.Skip(TimeSpan.FromMinutes(11));
        game.Skip(TimeSpan.FromHours(23));
        Assert.Equal(["new day", "new day"], heard);
        game.Skip(TimeSpan.FromHours(1));
        Assert.Equal(["new day", "new day", "new day"], heard);
    }

    [Fact]
    public void A_day_when_the_clock_ran_ahead_doesnt_hold_up_the_next()
    {
        using var game = HeadlessGame.Start(new PreparedPlayer()).OpenShop();
        // The last day seen now lies 30 days ahead. The start counts as the same day, yet the next
        // midnight must be told although its date is earlier than the one seen before.
        game.CloseAndPlayOn(later: TimeSpan.FromDays(-30));
        var heard = Open(game);
        game.Skip(TimeSpan.FromHours(15));
        Assert.Equal(["same day", "new day"], heard);
    }
}
