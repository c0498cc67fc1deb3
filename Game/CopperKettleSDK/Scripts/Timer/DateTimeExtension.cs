/*
 * Converts through the UTC epoch and measures whole calendar days. Dates are turned to universal
 * time before the epoch is subtracted.
 */
namespace NSCopperKettle;

/// <summary>Between Unix time and calendar dates.</summary>
public static class DateTimeExtension
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    public static DateTime FromUnixTimeMilliseconds(long milliseconds) => Epoch.AddMilliseconds(milliseconds);
    public static DateTime FromUnixTimeSeconds(long seconds) => Epoch.AddSeconds(seconds);

    public static long ToUnixTimeMilliseconds(this DateTime date) =>
        (long)Math.Round((date.ToUniversalTime() - Epoch).TotalMilliseconds, MidpointRounding.ToEven);

    /// <summary>
    /// Halves go to the even number: 2.5 seconds gives 2, 3.5 gives 4.
    /// </summary>
    public static long ToUnixTimeSeconds(this DateTime date) =>
        (long)Math.Round((date.ToUniversalTime() - Epoch).TotalSeconds, MidpointRounding.ToEven);

    /// <summary>
    /// Compares dates without their times, so 23:59 to 00:01 the next day is 1; negative when date
    /// is the earlier one.
    /// </summary>
    public static int DaysBetween(this DateTime date, DateTime lastDay) => (int)(date.Date - lastDay.Date).TotalDays;
    public static TimeSpan TimeToNextDay(this DateTime from) => from.Date.AddDays(1) - from;
}
