namespace CopperKettle.Workbench;

using SkiaSharp;

/// <summary>Where two drawings of a screen differ so much that a player would see it.</summary>
static class SeenDifference
{
    /// <summary>Pixels along the side of the squares that are compared.</summary>
    const int Square = 8;
    /// <summary>Steps of 255 by which a whole square may be brighter, and by which a pixel may: cards round edges in their own way.</summary>
    const int MostOfAll = 10, MostOfOne = 48;
    /// <summary>So many pixels of a square may differ more, and so many squares.</summary>
    const int MostPixels = 3, MostSquares = 6;

    /// <param name="one">The same screen at several moments: what changes between them isn't compared.</param>
    public static SKRectI? Between(SKBitmap[] one, SKBitmap[] other)
    {
        var (columns, rows) = (one[0].Width / Square, one[0].Height / Square);
        var moves = new bool[columns, rows];
        Each((x, y) => moves[x, y] = Moves(one, x, y) || Moves(other, x, y));
        var (found, place) = (0, SKRectI.Empty);
        Each((x, y) =>
        {
            if (MovesNear(x, y) || !Differ(one[0], other[0], x, y, MostPixels, MostOfOne)) return;
            var at = SKRectI.Create(x * Square, y * Square, Square, Square);
            place = found++ == 0 ? at : SKRectI.Union(place, at);
        });
        return found > MostSquares ? place : null;

        void Each(Action<int, int> look)
        {
            for (var y = 0; y < rows; y++)
                for (var x = 0; x < columns; x++) look(x, y);
        }

        bool MovesNear(int x, int y)
        {
            for (var i = Math.Max(0, x - 1); i <= x + 1 && i < columns; i++)
                for (var j = Math.Max(0, y - 1); j <= y + 1 && j < rows; j++)
                    if (moves[i, j]) return true;
            return false;
        }
    }

    static bool Moves(SKBitmap[] pictures, int column, int row) => pictures.Skip(1).Any(later => Differ(pictures[0], later, column, row, 0, 8));

    static bool Differ(SKBitmap one, SKBitmap other, int column, int row, int mostPixels, int mostOfOne)
    {
        var pixels = 0;
        Span<int> all = stackalloc int[4];
        for (var y = row * Square; y < (row + 1) * Square; y++)
        {
            var from = y * one.RowBytes + column * Square * 4;
            var a = one.GetPixelSpan().Slice(from, Square * 4);
            var b = other.GetPixelSpan().Slice(from, Square * 4);
            for (var x = 0; x < a.Length; x += 4)
            {
                var most = 0;
                for (var i = 0; i < 4; i++)
                {
                    all[i] += a[x + i] - b[x + i];
                    most = Math.Max(most, Math.Abs(a[x + i] - b[x + i]));
                }
                if (most > mostOfOne) pixels++;
            }
        }
        foreach (var colour in all)
            if (Math.Abs(colour) > MostOfAll * Square * Square) return true;
        return pixels > mostPixels;
    }
}
