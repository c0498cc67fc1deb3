namespace Hollix.Tests;

using System.Numerics;

public sealed class LabelTests : ScreenTest
{
    const float Line = 30;

    Label Make(string text, float width, float height, float size = 20)
    {
        var label = Box("label", Canvas, 10, 10, width, height).Add<Label>();
        (label.FontSize, label.LineHeight, label.Text) = (size, Line, text);
        return label;
    }

    static string[] Lines(string text, float width, bool cutWords = true, bool rich = false)
    {
        var layout = new TextLayout();
        layout.Read(text, new TextShape(rich, Fonts.Default, 400, false, 20, 0));
        layout.Break(width / 20, cutWords);
        return [.. layout.Lines.ToArray().Select(l => string.Concat(layout.PiecesOf(l).ToArray().Select(p => text[p.Start..p.End])).TrimEnd())];
    }

    [Theory]
    [InlineData("one two three", 1000, "one two three")]
    [InlineData("one two three", 90, "one two|three")]
    [InlineData("one two three", 40, "one|two|thre|e")]
    [InlineData("one\n\ntwo\n", 90, "one||two|")]
    [InlineData("one  two", 40, "one|two")]
    [InlineData("", 90, "")]
    [InlineData("copper-kettle -5", 80, "copper-|kettle -5")]
    [InlineData("12-20 12/50", 60, "12-20|12/50")]
    [InlineData(@"C:\Users\Ada", 75, @"C:\|Users\|Ada")]
    [InlineData("ab\u00A0cd ef", 60, "ab\u00A0cd|ef")]
    public void A_text_is_wrapped_where_its_writing_allows(string text, float width, string lines) =>
        Assert.Equal(lines.Split('|'), Lines(text, width));

    /// <summary>How wide its signs are depends on the fonts of the computer.</summary>
    [Fact]
    public void Chinese_breaks_between_any_two_signs_but_not_before_a_comma() =>
        Assert.Equal(["你好", "世", "界，", "再", "见。"], Lines("你好世界，再见。", Make("你", 0, 0).PreferredSize().X * 2.2f));

    [Fact]
    public void A_word_stays_whole_when_only_its_look_changes() =>
        Assert.Equal(["three", "fourfive six"], Lines("three four<b>five</b> six", 130, rich: true));

    [Fact]
    public void What_a_text_asks_for_is_what_it_needs()
    {
        var label = Make("A text that is far too long for one line of this little window", 10, 10);
        var wide = label.PreferredSize();
        Assert.Equal(Line, wide.Y);
        var wrapped = label.PreferredSize(200);
        Assert.InRange(wrapped.X, 100, 200);
        Assert.Equal(wrapped, label.PreferredSize(wrapped.X));
        Assert.Equal(wide, label.PreferredSize(wide.X));
        label.Wrap = false;
        Assert.Equal(wide, label.PreferredSize(200));
        label.Text = "";
        Assert.Equal(new Vector2(0, Line), label.PreferredSize());
    }

    [Theory]
    [InlineData("12,480", 200, 40)]
    [InlineData("12,480", 40, 40)]
    [InlineData("12,480", 200, 12)]
    [InlineData("Every kettle that leaves the shop", 100, 40)]
    [InlineData("Every kettle that leaves the shop", 100, 90)]
    [InlineData("Donaudampfschifffahrt is one word", 100, 90)]
    public void The_largest_size_that_fits_is_found(string text, float width, float height)
    {
        var label = Make(text, width, height);
        (label.AutoSize, label.MinSize) = (true, 4);
        var found = label.ShownSize;
        Assert.InRange(found, 4, 20);
        Assert.True(Fits(found));
        Assert.True(found == 20 || !Fits(found + 0.5f), $"{found} is too small");

        bool Fits(float size)
        {
            var words = text.Split(' ').Max(w => Make(w, 1, 1, size).PreferredSize().X);
            var trial = Make(text, 1, 1, size);
            trial.LineHeight = Line * size / 20;
            var lines = MathF.Round(trial.PreferredSize(width).Y / trial.LineHeight);
            // The last line may lose the air below its letters.
            return words <= width && (lines - 1) * trial.LineHeight + 1.0895f * size <= height;
        }
    }

    [Fact]
    public void A_text_never_gets_smaller_than_its_least_size_nor_larger_than_its_own()
    {
        var label = Make("A text that is far too long", 30, 20);
        Assert.Equal(20, label.ShownSize);
        (label.AutoSize, label.MinSize) = (true, 12);
        Assert.Equal(12, label.ShownSize);
        label.Rect.SizeDelta = new Vector2(500, 500);
        Assert.Equal(20, label.ShownSize);
        label.FontSize = 10;
        Assert.Equal(10, label.ShownSize);
    }

    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a <color=#FF0000>b <b>c</b></color> d", "a |b :red|c:red bold| d")]
    [InlineData("<b>x<i>y</b>z</i>", "x:bold|y:bold slanted|z:slanted")]
    [InlineData("<color=red>x<color=#00FF0080>y</color>z</color>", "x:red|y:#00FF00|z:red")]
    [InlineData("<size=50%>a</size><size=30>b</size><size=+10>c</size>", "a:0.5|b:1.5|c:1.5")]
    [InlineData("<font=\"OpenSans\" material=\"UI-FONT SDF - OUTLINE\"><color=red>7</color></font>", "7:red OpenSans outlined")]
    [InlineData("<gradient=\"Position 1\">1</gradient>.", "1:gradient|.")]
    [InlineData("<font=\"nobody\">x</font><gradient=\"none\">y</gradient>", "x|y")]
    [InlineData("1 < 2 > 0, <unknown>, </b>, <color=quark>, <", "1 < 2 > 0, <unknown>, </b>, <color=quark>, <")]
    public void Tags_change_the_look_and_anything_else_is_text(string text, string expected)
    {
        Kit.Use();
        var spans = new List<TextSpan>();
        RichText.Read(text, 20, spans);
        Assert.Equal(expected, string.Join('|', spans.Select(s => text[s.Start..s.End] + Describe(s.Look))));
    }

    static string Describe(TextLook look)
    {
        string?[] parts =
        [
            look.Color is not { } color ? null : color.ToHex() == "FF0000" ? "red" : "#" + color.ToHex(), look.Bold ? "bold" : null,
            look.Italic ? "slanted" : null, look.Size == 1 ? null : FormattableString.Invariant($"{look.Size}"), look.Font?.Name,
            look.Material == null ? null : "outlined", look.Gradient == null ? null : "gradient",
        ];
        var all = string.Join(' ', parts.Where(p => p != null));
        return all.Length == 0 ? "" : ":" + all;
    }

    [Fact]
    public void What_players_wrote_is_shown_as_it_stands()
    {
        var label = Make("<size=10%>Ada</size>", 500, 40);
        var hidden = label.PreferredSize().X;
        label.RichText = false;
        Assert.True(label.PreferredSize().X > 10 * hidden);
    }

    [Fact]
    public void Characters_that_the_font_lacks_come_from_the_computer_or_take_a_place_all_the_same()
    {
        foreach (var text in (string[])["→", "你好", "👩‍🔬", "\u0007", "\uD800"])
            Assert.True(Make($"a{text}b", 500, 40).PreferredSize().X > 0);
        Assert.True(Fonts.Default.CanShow("Größe, Чайник 12,480"));
        Assert.False(Fonts.Default.CanShow("\uE123"));
    }

    [Fact]
    public void Words_of_both_directions_stand_in_reading_order()
    {
        string Seen(string text)
        {
            var layout = new TextLayout();
            layout.Read(text, new TextShape(false, Fonts.Default, 400, false, 20, 0));
            layout.Break(1000, cutWords: false);
            return string.Concat(layout.SeenPiecesOf(layout.Lines[0]).ToArray().Select(p => text[p.Start..p.End]));
        }

        Assert.Equal("Ada has 12 rings", Seen("Ada has 12 rings"));
        Assert.Equal("Ada טבעות 12 יש", Seen("Ada יש 12 טבעות"));
        Assert.Equal("לוי דנה", Seen("דנה לוי"));
        Assert.Equal("לוי דנה's shop", Seen("דנה לוי's shop"));
        // So an Arabic computer writes a minus.
        Assert.Equal("-6%\u061C", Seen("\u061C-6%"));
    }
}
