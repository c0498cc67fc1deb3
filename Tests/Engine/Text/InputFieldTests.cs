namespace Hollix.Tests;

using System.Numerics;

public sealed class InputFieldTests : ScreenTest
{
    readonly InputField field;
    readonly List<string> heard = [];

    public InputFieldTests()
    {
        Kit.Use();
        field = Make("field", 100);
        field.Edited += text => heard.Add(text);
        Focus.Set(field);
    }

    InputField Make(string name, float top, float width = 400, float height = 64)
    {
        var made = Box(name, Canvas, 100, top, width, height).Add<InputField>();
        made.Style = Theme.Current.Texts["body"];
        return made;
    }

    /// <summary>Letters are typed; "&lt;" and "&gt;" are arrows, "(" Home, ")" End, "-" Backspace, "+" Delete, each with the keys held before it.</summary>
    void Type(string keys)
    {
        var held = KeyModifiers.None;
        foreach (var key in keys)
        {
            if (key is '^' or '*')
            {
                held |= key == '^' ? KeyModifiers.Control : KeyModifiers.Shift;
                continue;
            }
            Key? pressed = key switch
            {
                '<' => Key.Left,
                '>' => Key.Right,
                '(' => Key.Home,
                ')' => Key.End,
                '-' => Key.Backspace,
                '+' => Key.Delete,
                _ when held.HasFlag(KeyModifiers.Control) => Enum.Parse<Key>(char.ToUpper(key).ToString()),
                _ => null,
            };
            if (pressed is { } k) Keys.Press(k, held);
            else Keys.Type(key.ToString());
            held = KeyModifiers.None;
        }
        Run();
    }

    [Theory]
    [InlineData("abc<<x", "axbc")]
    [InlineData("  a b ", "  a b ")]
    [InlineData("one two three^<^<x", "one xtwo three")]
    [InlineData("one two^-", "one ")]
    [InlineData("abc(+)-", "b")]
    [InlineData("abc*<*<x", "ax")]
    [InlineData("abc*(-", "")]
    [InlineData("abc^ax", "x")]
    [InlineData("abc^a<x", "xabc")]
    [InlineData("abc^a^c)^v^v", "abcabcabc")]
    [InlineData("abc*<^x(^v", "cab")]
    [InlineData("ab cd^z", "ab")]
    [InlineData("abc^a-^z", "abc")]
    public void Keys_do_what_they_do_everywhere(string keys, string text)
    {
        Type(keys);
        Assert.Equal(text, field.Text);
    }

    [Fact]
    public void A_key_that_writes_a_letter_with_control_and_alt_does_nothing_else()
    {
        Type("gęsi");
        Keys.Press(Key.A, KeyModifiers.Control | KeyModifiers.Alt);
        Type("ą");
        Assert.Equal("gęsią", field.Text);
    }

    [Fact]
    public void Letters_made_of_several_characters_stay_whole()
    {
        Keys.Type("a👩‍🔬e\u0301");
        Type("<<x-");
        Assert.Equal("a👩‍🔬e\u0301", field.Text);
        Type("+");
        Assert.Equal("ae\u0301", field.Text);
        Type(")-");
        Assert.Equal("a", field.Text);
    }

    [Fact]
    public void No_more_than_the_limit_is_taken_and_line_ends_only_where_there_are_lines()
    {
        field.MaxLength = 5;
        App.Clipboard.Text = "ab\r\ncdefg";
        Type("^v");
        Assert.Equal("abcde", field.Text);
        Type("x");
        Assert.Equal(["abcde"], heard);
        Type("^a^v");
        field.MaxLength = 2;
        field.Text = "a👩";
        Assert.Equal("a", field.Text);
        (field.MaxLength, field.MultiLine) = (64, true);
        Type("^a^v");
        Assert.Equal("ab\ncdefg", field.Text);
    }

    [Fact]
    public void A_secret_is_never_copied()
    {
        field.Secret = true;
        App.Clipboard.Text = "before";
        Type("hush^a^c");
        Assert.Equal("before", App.Clipboard.Text);
        Type("^x");
        Assert.Equal("hush", field.Text);
    }

    [Fact]
    public void Enter_submits_a_line_and_breaks_one_of_several()
    {
        var submitted = 0;
        field.Submitted += () => submitted++;
        Keys.Press(Key.Enter);
        Run();
        Assert.Equal((1, ""), (submitted, field.Text));
        field.MultiLine = true;
        Keys.Press(Key.Enter);
        Run();
        Assert.Equal((1, "\n"), (submitted, field.Text));
    }

    [Fact]
    public void Tab_goes_on_past_what_cannot_be_used_and_marks_the_text()
    {
        Make("locked", 200).Interactable = false;
        var last = Make("last", 300);
        last.Text = "old";
        Keys.Press(Key.Tab);
        Type("new");
        Assert.Equal(("", "new"), (field.Text, last.Text));
        Focus.Set(field);
        Focus.Set(last);
        Type("er");
        Assert.Equal("newer", last.Text);
    }

    [Fact]
    public void The_pointer_sets_the_caret_selects_and_takes_words()
    {
        field.Text = "one two three";
        Vector2 At(int letters)
        {
            float Width(string text) => new Label { Text = text, FontSize = field.Style!.Size }.PreferredSize().X;
            return field.Rect.ToScreen(new Vector2(field.Rect.Min.X + field.Padding + Width(field.Text[..letters] + ".") - Width("."), -32));
        }

        void Click(Vector2 at)
        {
            Pointer.Press(at);
            Run();
            Pointer.Release(at);
            Run();
        }

        Click(At(4));
        Type("x");
        Assert.Equal("one xtwo three", field.Text);
        Run(1);
        Pointer.Press(At(0));
        Pointer.Move(At(3));
        Run();
        Pointer.Release(At(3));
        Type("a");
        Assert.Equal("a xtwo three", field.Text);
        Run(1);
        Click(At(4));
        Click(At(4));
        Type("b");
        Assert.Equal("a b three", field.Text);
        Run(1);
        for (var i = 0; i < 3; i++) Click(At(4));
        Type("c");
        Assert.Equal("c", field.Text);
    }

    [Fact]
    public void Up_and_down_keep_to_the_place_in_the_line()
    {
        field.MultiLine = true;
        field.Rect.SizeDelta = new Vector2(200, 300);
        App.Clipboard.Text = "first line\n\nthe second one is wrapped";
        Type("^v");
        Run();
        void Press(params Key[] keys)
        {
            foreach (var key in keys) Keys.Press(key);
            Run();
        }

        Press(Key.Up, Key.Up, Key.Home);
        Type("1");
        Press(Key.Up, Key.Up);
        Type("2");
        Press(Key.Up, Key.Down, Key.Down, Key.End);
        Type("3");
        Assert.Equal("2first line\n\n1the second3 one is wrapped", field.Text);
    }

    [Fact]
    public void Unfinished_letters_are_shown_but_not_yet_part_of_the_text()
    {
        Type("ab<");
        Keys.Compose("ni");
        Keys.Press(Key.Enter);
        Run();
        Assert.Equal("ab", field.Text);
        Keys.Compose("");
        Keys.Type("你");
        Run();
        Assert.Equal("a你b", field.Text);
    }
}
