namespace CopperKettle.Tests.Core;

using NSCopperKettle.Model;

public sealed class TimeTests : IDisposable
{
    readonly Bench bench = new(typeof(TaskController), typeof(TimerController));

    readonly string? home = Environment.GetEnvironmentVariable("TZ");

    /// <summary>The game's days are the same wherever the computer stands.</summary>
    public TimeTests() => MoveTo("Asia/Tokyo");

    static void MoveTo(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }

    public void Dispose()
    {
        MoveTo(home);
        bench.Dispose();
    }

    static void Set(string utc) => TimerController.Instance.SyncTime(
        new DateTimeOffset(DateTime.Parse(utc, System.Globalization.CultureInfo.InvariantCulture), TimeSpan.Zero).ToUnixTimeMilliseconds());

    [Fact]
    public void A_wait_passes_one_step_a_frame()
    {
        var ran = 0;
        TaskController.Instance.WaitFor(1).Then(() => ran++).Then(() => ran++);
        bench.Step(0.25, 4);
        Assert.Equal(0, ran);
        bench.Step(0.25);
        Assert.Equal(1, ran);
        bench.Step(0.25);
        Assert.Equal(2, ran);
    }

    [Fact]
    public void A_failing_task_doesnt_hold_up_the_others_and_nothing_runs_after_a_reset()
    {
        var ran = 0;
        TaskController.Instance.WaitFor(0).Then(() => throw new InvalidOperationException("broken"));
        TaskController.Instance.WaitFor(0).Then(() => ran++);
        bench.Step(0.1, 5);
        Assert.Equal(1, ran);
        Assert.Contains(bench.Log, line => line.Contains("broken"));
        TaskController.Instance.WaitFor(0).Then(() => ran++);
        TaskController.Instance.Reset();
        TaskController.Instance.WaitFor(0).Then(() => ran++);
        bench.Step(0.1, 5);
        Assert.Equal(1, ran);
    }

    [Fact]
    public void The_clock_follows_the_server_and_a_timer_ends_once()
    {
        bench.Step(0.5, 10);
        TimerController.Instance.SyncTime(1_000_000);
        var timer = Timer.For(TimeSpan.FromSeconds(10));
        var ended = 0;
        timer.Task!.Then(() => ended++);
        Assert.Equal("""{"endTime":1010000}""", Json.Write(timer));
        Assert.Equal(timer.ScheduledAt, Timer.At(timer.ScheduledAt).ScheduledAt);
        bench.Step(0.5, 5);
        Assert.Equal(1_002_500, TimerController.Instance.Now);
        timer.ReduceBy(TimeSpan.FromHours(1));
        Assert.Equal(TimeSpan.Zero, timer.Remaining);
        bench.Step(0.1, 2);
        Assert.Equal(1, ended);
        bench.Step(0.1, 2);
        Assert.Equal(1, ended);
    }

    [Theory]
    [InlineData("2026-08-01 12:00", true)]
    [InlineData("2026-08-03 06:00", true)]
    [InlineData("2026-08-03 06:01", false)]
    [InlineData("2026-07-31 17:59", false)]
    public void A_weekly_window_may_wrap_over_the_weekend(string now, bool inside)
    {
        Set(now);
        Assert.Equal(inside, TimerController.Instance.IsNowInDayRange(
            DayOfWeek.Friday, TimeSpan.FromHours(18), DayOfWeek.Monday, TimeSpan.FromHours(6)));
    }

    [Fact]
    public void The_calendar_counts_in_whole_utc_days()
    {
        Set("2025-12-15 00:00"); // a Monday
        Assert.Equal(TimeSpan.FromDays(1), TimerController.Instance.TimeToTomorrow);
        Assert.Equal(TimeSpan.FromDays(7), TimerController.Instance.GetTimeToNextWeek());
        Assert.Equal(TimeSpan.FromDays(17), TimerController.Instance.GetTimeToNextMonth());
        Assert.Equal(TimeSpan.FromDays(6), TimerController.Instance.GetTimeToNextDay(DayOfWeek.Sunday));
    }
}
