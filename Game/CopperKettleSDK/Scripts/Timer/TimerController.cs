namespace NSCopperKettle;

using NSCopperKettle.Base;

/// <summary>The game's clock: the server's time at login, carried on by the time this computer counts since.</summary>
public sealed class TimerController : MonoController<TimerController>
{
    long syncTime, now, nowSeconds;

    public long Now => now;
    public long NowSeconds => nowSeconds;
    /// <summary>How far the computer's clock was ahead when the player saved last. Mostly it wasn't.</summary>
    public TimeSpan RanAhead { get; set; }
    public DateTime DateTimeNow => DateTimeExtension.FromUnixTimeMilliseconds(now);

    static long Counter => (long)(FrameTime.SinceStart * 1000);

    protected override void WhenCreated() => SyncTime(DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
    protected override void EachFrame() => Set(syncTime + Counter);

    public void SyncTime(long now)
    {
        syncTime = now - Counter;
        Set(now);
    }

    void Set(long time)
    {
        now = time;
        nowSeconds = time / 1000;
    }

    public TimeSpan TimeToTomorrow => InDays(1);
    public TimeSpan GetTimeToTomorrow() => TimeToTomorrow;
    public bool IsWeekend => DateTimeNow.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday;
    public TimeSpan GetTimeToNextWeek() => GetTimeToNextDay(DayOfWeek.Monday);

    public TimeSpan GetTimeToNextMonth()
    {
        var today = DateTimeNow;
        return new DateTime(today.Year, today.Month, 1, 0, 0, 0, DateTimeKind.Utc).AddMonths(1) - today;
    }

    public TimeSpan GetTimeToNextDay(DayOfWeek targetDay)
    {
        var days = ((int)targetDay - (int)DateTimeNow.DayOfWeek + 7) % 7;
        return InDays(days == 0 ? 7 : days);
    }

    TimeSpan InDays(int days) => DateTimeNow.Date.AddDays(days) - DateTimeNow;

    /// <summary>Whether now lies in a weekly window, which may wrap over the end of the week.</summary>
    public bool IsNowInDayRange(DayOfWeek startDay, TimeSpan startTime, DayOfWeek endDay, TimeSpan endTime)
    {
        var (day, time) = (DateTimeNow.DayOfWeek, DateTimeNow.TimeOfDay);
        if (startDay == endDay) return day == startDay && startTime <= time && time <= endTime;
        if (startDay < endDay ? startDay < day && day < endDay : day > startDay || day < endDay) return true;
        return (day == startDay && time >= startTime) || (day == endDay && time <= endTime);
    }
}
