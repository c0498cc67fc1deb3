namespace CopperKettle.Backend;

using System.Globalization;
using System.Text.Json;

/// <summary>When a ranking's event runs, and what its best rival reaches by the end. The event's own row in the content says both.</summary>
sealed record WeeklyEvent(DateTime Week, TimeSpan Start, TimeSpan End, int RivalScore)
{
    const int UsualScore = 60;

    /// <summary>A board is named "row_year_week".</summary>
    public static WeeklyEvent Behind(string board, ContentSnapshot content)
    {
        var parts = board.Split('_');
        if (parts.Length < 3 || !int.TryParse(parts[^2], out var year) || !int.TryParse(parts[^1], out var week) || year is < 2000 or > 9000 || week is < 1 or > 53)
            return new(DateTime.MinValue, TimeSpan.Zero, TimeSpan.FromDays(7), UsualScore);
        var monday = ISOWeek.ToDateTime(year, 1, DayOfWeek.Monday).AddDays(7 * (week - 1));
        // The first days of a year can belong to the old one's last week, under the new year's number.
        if (week > 51 && monday.Year != year) monday = ISOWeek.ToDateTime(year, 1, DayOfWeek.Monday).AddDays(-7);

        var id = string.Join('_', parts[..^2]);
        var row = content.Tables.Values.Where(table => table.Json.Contains("\"rivalScore\"")).Select(table => content.Row(table, id)).FirstOrDefault(found => found != null);
        if (row is not { } known || Moment(known, "start") is not { } start || Moment(known, "end") is not { } end)
            return new(monday, TimeSpan.Zero, TimeSpan.FromDays(7), UsualScore);
        return new(monday, start, end > start ? end : end + TimeSpan.FromDays(7), known.Whole("rivalScore"));
    }

    /// <summary>From 0 at its beginning to 1 at its end.</summary>
    public double Progress(DateTime now) => Math.Clamp((now - Week - Start) / (End - Start), 0, 1);

    /// <summary>Since Monday.</summary>
    static TimeSpan? Moment(JsonElement row, string which) =>
        Enum.TryParse<DayOfWeek>(row.Text(which + "Day"), out var day) && TimeSpan.TryParse(row.Text(which + "Time"), CultureInfo.InvariantCulture, out var time)
            ? TimeSpan.FromDays(((int)day + 6) % 7) + time : null;
}
