namespace Hollix.Tests;

using System.Numerics;

public sealed class LetterTests : DrawingTest
{
    Label Write(string text, float size, float top = 100)
    {
        var label = Box("label", Canvas, 100, top, 300, 100).Add<Label>();
        (label.FontSize, label.Text, label.LineHeight) = (size, text, size + 0.3f);
        return label;
    }

    /// <summary>The strongest ink of each row of pixels that has any.</summary>
    int[] Rows()
    {
        Draw();
        var rows = Enumerable.Range(60, 200).Select(y => Enumerable.Range(80, 400).Max(x => (int)At(x, y).Red)).ToArray();
        return rows[Array.FindIndex(rows, r => r > 0)..(Array.FindLastIndex(rows, r => r > 0) + 1)];
    }

    int Count(Func<SkiaSharp.SKColor, bool> counts) =>
        Enumerable.Range(60, 200).Sum(y => Enumerable.Range(80, 400).Count(x => counts(At(x, y))));

    [Theory]
    [InlineData(13, 100)]
    [InlineData(13, 100.3f)]
    [InlineData(20, 100.5f)]
    [InlineData(24, 100.8f)]
    public void Lines_stand_on_whole_pixels(float size, float top)
    {
        Write("HHHH\nHHHH", size, top);
        var rows = Rows();
        Assert.True(rows[^1] > 0.9f * rows.Max(), string.Join(' ', rows));
    }

    [Fact]
    public void A_text_that_grows_glides()
    {
        var label = Write("HHHH", 20);
        label.Rect.LocalScale = new Vector3(1.01f, 1.01f, 1);
        var seen = new HashSet<string>();
        for (var i = 0; i < 4; i++)
        {
            label.Rect.AnchoredPosition += new Vector2(0, 0.25f);
            seen.Add(string.Join(' ', Rows()));
        }
        Assert.Equal(4, seen.Count);
    }

    [Fact]
    public void An_outline_lies_behind_all_letters()
    {
        var label = Write("AVAVA", 60);
        Draw();
        var white = Count(c => c == SkiaSharp.SKColors.White);
        (label.Outline, label.OutlineWidth) = (new Color(1, 0, 0), 4);
        Draw();
        Assert.True(white > 1000);
        Assert.Equal(white, Count(c => c == SkiaSharp.SKColors.White));
        Assert.True(Count(c => c == Red) > 1000);
    }

    [Fact]
    public void A_gradient_runs_from_the_top_of_the_letters_to_their_feet()
    {
        Kit.Use();
        var label = Write("<gradient=\"Position 1\">HHHH</gradient>", 60);
        label.Bold = true;
        Draw();
        var (top, bottom) = (Theme.Current.Gradients["Position 1"].Top, Theme.Current.Gradients["Position 1"].Bottom);
        var column = Enumerable.Range(60, 200).Select(y => At(110, y)).Where(c => c.Red > 60).ToArray();
        Assert.InRange(column[2].Red, (top.R - 0.05f) * 255, top.R * 255);
        Assert.InRange(column[^3].Red, bottom.R * 255, (bottom.R + 0.05f) * 255);
    }
}
