namespace CopperKettle.Backend;

using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// When an event runs each week, and what its best rival reaches: the content's table says both.
sealed record WeeklyEvent(TimeSpan Start, TimeSpan End, int RivalScore);

/// Other shops in the rankings. Who they are and how far they have come hangs only on the board and the time.
sealed class Rivals(ContentLibrary content, TimeProvider clock)
{
    const int FirstId = 20001;
    static readonly WeeklyEvent wholeWeek = new(TimeSpan.Zero, TimeSpan.FromDays(7), RivalScore: 60);

    static readonly string[] shops =
    [
        "Anvil", "Bellows", "Button", "Candle", "Feather", "Ladle", "Lantern", "Mitten", "Mortar", "Needle",
        "Pepper", "Pickle", "Quill", "Saucer", "Spindle", "Teapot", "Thimble", "Thistle", "Toadstool", "Whistle",
    ];

    static readonly string[] kinds = ["Amber", "Brass", "Crooked", "Dusty", "Golden", "Humble", "Jolly", "Little", "Merry", "Mossy", "Rusty", "Silver", "Sleepy", "Velvet"];

    public IEnumerable<Score> Of(string board, int count)
    {
        var row = board[..Math.Max(0, board.LastIndexOf('_', Math.Max(0, board.LastIndexOf('_') - 1)))];
        var weekly = content.Current.WeeklyEvents.GetValueOrDefault(row, wholeWeek);
        var progress = Progress(board, weekly);
        var random = new Random(BinaryPrimitives.ReadInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(board))));
        var names = shops.SelectMany(shop => kinds.Select(kind => $"{kind} {shop}")).ToArray();
        random.Shuffle(names);
        for (var place = 0; place < count; place++)
        {
            // A few strong ones, many who only look in.
            var goal = weekly.RivalScore * Math.Pow(1 - place / (double)count, 1.6) * (0.9 + 0.1 * random.NextDouble());
            yield return new(board, $"{FirstId + place}", names[place], (long)(goal * Played(random, progress)));
        }
    }

    /// The share of its score that a rival has by now: it grows in a few sittings and rests in between.
    static double Played(Random random, double progress)
    {
        var sittings = Enumerable.Range(0, random.Next(3, 9)).Select(_ => (Time: random.NextDouble(), Share: 0.3 + random.NextDouble())).ToArray();
        return sittings.Where(sitting => sitting.Time <= progress).Sum(sitting => sitting.Share) / sittings.Sum(sitting => sitting.Share);
    }

    double Progress(string board, WeeklyEvent weekly)
    {
        if (board.Split('_') is not [.., var yearText, var weekText] || !int.TryParse(yearText, out var year) || !int.TryParse(weekText, out var week)
            || year is < 2000 or > 9000 || week is < 1 or > 53) return 1;
        var now = clock.GetUtcNow().UtcDateTime;
        var monday = ISOWeek.ToDateTime(year, 1, DayOfWeek.Monday);
        var start = monday.AddDays(7 * (week - 1)) + weekly.Start;
        // The first days of a year can belong to the last week of the old one, under the new year's number.
        if (start > now.AddDays(7)) start = monday.AddDays(-7) + weekly.Start;
        return Math.Clamp((now - start) / (weekly.End - weekly.Start), 0, 1);
    }
}
