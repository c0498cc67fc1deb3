namespace Hollix.Tests;

using System.Numerics;
using SkiaSharp;

/// <summary>A screen of 1920x1080 whose pixels can be read.</summary>
public abstract class DrawingTest : ScreenTest
{
    protected static readonly SKColor Red = SKColors.Red, Lime = SKColors.Lime, Blue = SKColors.Blue, Black = SKColors.Black;

    readonly SKBitmap screen = new(new SKImageInfo(1920, 1080)), anew = new(new SKImageInfo(1920, 1080));
    readonly ScreenPicture shown = new();

    /// <summary>Draws what changed until nothing asks for another picture. That must come to the same as drawing everything, also what is hidden.</summary>
    protected void Draw()
    {
        Engine.Step(0.02);
        using var canvas = new SKCanvas(screen);
        for (var i = 0; i < 500 && (i == 0 || Engine.NeedsDraw); i++)
        {
            if (Renderer.IsLive && i > 0) Thread.Sleep(1);
            Engine.Draw(canvas, shown);
        }
        var isLive = Renderer.IsLive;
        Renderer.IsLive = false;
        using var second = new SKCanvas(anew);
        Renderer.Draw(second, []);
        Renderer.IsLive = isLive;
        var stale = CountStale();
        Assert.True(stale < MostStale, $"{stale} squares weren't drawn anew.");
    }

    /// <summary>Edges may be sharper in one of them, so squares of pixels are compared by their colour as a whole.</summary>
    const int Square = 8, MostStale = 2, MostDifference = 20;

    int CountStale()
    {
        var seen = screen.GetPixelSpan();
        var expected = anew.GetPixelSpan();
        if (seen.SequenceEqual(expected)) return 0;
        // Red, green and blue of each square, with opacity as a fourth.
        var differences = new int[screen.Height / Square, screen.Width / Square, 4];
        for (var i = 0; i < seen.Length; i++) differences[i / screen.RowBytes / Square, i % screen.RowBytes / 4 / Square, i % 4] += seen[i] - expected[i];
        return differences.Cast<int>().Count(difference => Math.Abs(difference) > MostDifference * Square * Square);
    }

    protected SKColor At(int x, int y) => screen.GetPixel(x, y);

    /// <summary>Colours may differ by what rounding does to them.</summary>
    protected void Sees(int x, int y, SKColor expected)
    {
        var seen = At(x, y);
        var difference = Math.Max(Math.Abs(seen.Red - expected.Red), Math.Max(Math.Abs(seen.Green - expected.Green), Math.Abs(seen.Blue - expected.Blue)));
        Assert.True(difference <= 3, $"({x}, {y}) is {seen}, not {expected}.");
    }

    /// <summary>A sprite of single letters: r, g, b, w(hite), . (nothing).</summary>
    protected static Sprite Sprite(Vector4 border, params string[] rows)
    {
        var colors = string.Concat(rows).Select(letter => letter switch
        {
            'r' => Red,
            'g' => Lime,
            'b' => Blue,
            'w' => SKColors.White,
            _ => SKColors.Transparent,
        });
        var texture = Texture.FromPixels("test", rows[0].Length, rows.Length, [.. colors.SelectMany(c => new[] { c.Red, c.Green, c.Blue, c.Alpha })]);
        return Hollix.Sprite.Of(texture, border);
    }

    protected static Sprite White => Sprite(default, "ww", "ww");
}
