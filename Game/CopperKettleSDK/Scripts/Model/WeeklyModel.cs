namespace NSCopperKettle.Model;

using System.Globalization;
using NSCopperKettle.Base;

/// <summary>A row that holds in each week between two moments, UTC. An end before the start lies in the next week.</summary>
public abstract class WeeklyModel : Model
{
    static readonly TimeSpan week = TimeSpan.FromDays(7);

    public string id = "", startDay = "", startTime = "", endDay = "", endTime = "";

    public override string GetID() => id;
    public DayOfWeek StartDay => Enum.Parse<DayOfWeek>(startDay);
    public DayOfWeek EndDay => Enum.Parse<DayOfWeek>(endDay);
    public TimeSpan StartTime => TimeSpan.Parse(startTime, CultureInfo.InvariantCulture);
    public TimeSpan EndTime => TimeSpan.Parse(endTime, CultureInfo.InvariantCulture);

    static DateTime Now => TimerController.Instance.DateTimeNow;

    public bool Active => StartTimeSpan > EndTimeSpan;
    /// <summary>Until it starts the next time.</summary>
    public TimeSpan StartTimeSpan => Until(StartDay, StartTime);
    /// <summary>Until it ends the next time.</summary>
    public TimeSpan EndTimeSpan => Until(EndDay, EndTime);

    /// <summary>The same for everybody whose event started in the same week, until it ends: "Pie Contest_2035_20".</summary>
    public string GetLeaderboardId()
    {
        var start = Now + StartTimeSpan - week;
        var number = CultureInfo.InvariantCulture.Calendar.GetWeekOfYear(start, CalendarWeekRule.FirstFourDayWeek, DayOfWeek.Monday);
        return $"{id}_{start.Year}_{number}";
    }

    static TimeSpan Until(DayOfWeek day, TimeSpan time)
    {
        var now = Now;
        var moment = now.Date.AddDays(day - now.DayOfWeek) + time;
        var left = moment - now;
        while (left <= TimeSpan.Zero) left += week;
        while (left > week) left -= week;
        return left;
    }
}
