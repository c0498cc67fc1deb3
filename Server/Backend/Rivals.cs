namespace CopperKettle.Backend;

using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

/// <summary>Other shops in the rankings. Who they are and how far they have come hangs only on the board and the time.</summary>
sealed class Rivals(ContentLibrary content, TimeProvider clock)
{
    const int FirstId = 20001;

    static readonly string[] shops =
    [
        "Anvil", "Bellows", "Button", "Candle", "Feather", "Ladle", "Lantern", "Mitten", "Mortar", "Needle",
        "Pepper", "Pickle", "Quill", "Saucer", "Spindle", "Teapot", "Thimble", "Thistle", "Toadstool", "Whistle",
    ];

    static readonly string[] kinds = ["Amber", "Brass", "Crooked", "Dusty", "Golden", "Humble", "Jolly", "Little", "Merry", "Mossy", "Rusty", "Silver", "Sleepy", "Velvet"];

    public IEnumerable<Score> Of(string board, int count)
    {
        var weekly = WeeklyEvent.Behind(board, content.Current);
        var progress = weekly.Progress(clock.GetUtcNow().UtcDateTime);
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

    /// <summary>The share of its score that a rival has by now: it grows in a few sittings and rests in between.</summary>
    static double Played(Random random, double progress)
    {
        var sittings = Enumerable.Range(0, random.Next(3, 9)).Select(_ => (Time: random.NextDouble(), Share: 0.3 + random.NextDouble())).ToArray();
        return sittings.Where(sitting => sitting.Time <= progress).Sum(sitting => sitting.Share) / sittings.Sum(sitting => sitting.Share);
    }
}
