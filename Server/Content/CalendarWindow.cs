namespace CopperKettle.Backend;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>One calendar month or week (Monday to Monday, UTC) for which dated rows are made.</summary>
sealed partial record CalendarWindow(string Kind, int Number, DateTime Start, DateTime End)
{
    const int Past = 3;
    /// <summary>Tables are read at the start only: a game that is left open for a year still has its events.</summary>
    const int MonthsToCome = 12, WeeksToCome = 53;
    /// <summary>So far back every window is written anyway.</summary>
    public static readonly TimeSpan Reach = TimeSpan.FromDays(7 * Past);
    static readonly DateTime firstMonday = new(2001, 1, 1);

    /// <summary>Stays the same for good: progress is saved under it.</summary>
    public string Key => Kind == "month" ? Start.ToString("yyyy_MM", CultureInfo.InvariantCulture) : $"{ISOWeek.GetYear(Start)}_w{ISOWeek.GetWeekOfYear(Start):00}";

    /// <summary>The window that holds the moment, the ones that players may still have to finish, and those to come.</summary>
    public static IEnumerable<CalendarWindow> Around(string kind, DateTime now)
    {
        var toCome = kind == "month" ? MonthsToCome : WeeksToCome;
        var current = kind == "month" ? now.Year * 12 + now.Month - 1 : (int)Math.Floor((now - firstMonday).TotalDays / 7);
        for (var number = current - Past; number <= current + toCome; number++)
            yield return new(kind, number, Begin(kind, number), Begin(kind, number + 1));
    }

    static DateTime Begin(string kind, int number) =>
        kind == "month" ? new DateTime(number / 12, number % 12 + 1, 1) : firstMonday.AddDays(7 * number);

    /// <summary>The kind of window that a text speaks of, "" for none. Other words in braces are none of our business.</summary>
    public static string KindIn(string text) => text.Contains("{month}") ? "month" : text.Contains("{week}") ? "week"
        : text.Contains("{start") || text.Contains("{end") ? throw new FormatException("{start} and {end} need {month} or {week} beside them") : "";

    public string Fill(string text, CultureInfo culture) => Placeholder().Replace(text, match =>
    {
        var word = match.Groups["word"].Value;
        if (word is "month" or "week") return word == Kind ? Key : throw new FormatException($"{{{word}}} stands in a row for each {Kind}");
        var moment = word == "start" ? Start : End;
        if (match.Groups["amount"] is { Success: true, Value: var amount })
            moment += int.Parse(amount, CultureInfo.InvariantCulture) * (match.Groups["unit"].Value == "d" ? TimeSpan.FromDays(1) : TimeSpan.FromHours(1));
        return match.Groups["form"] is { Success: true, Value: var form } ? moment.ToString(form, culture) : moment.ToString("s", CultureInfo.InvariantCulture);
    });

    [GeneratedRegex(@"\{(?<word>month|week)\}|\{(?<word>start|end)((?<amount>[+-]\d{1,4})(?<unit>[dh]))?(:(?<form>[^{}]+))?\}")]
    private static partial Regex Placeholder();
}
