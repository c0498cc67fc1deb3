namespace CopperKettle.Tests.Stories;

using NSQuillet;
using Quillet;
using Quillet.View;

public sealed class ReadingTests : StoryGame
{
    [Theory]
    [InlineData("00_tut", "en", false)]
    [InlineData("00_tut", "de", true)]
    [InlineData("Virid_Intro", "en", true)]
    [InlineData("Virid_Intro", "de", false)]
    public void A_story_is_read_from_the_first_line_to_the_last(string story, string language, bool byKeyboard)
    {
        LocalizationController.Instance.ChangeLanguage(language);
        Game.Until(() => !LocalizationController.Instance.IsLoadingLanguage);
        Play(story);
        Assert.False(IsShopOpen);
        var other = language == "en" ? "de" : "en";
        var read = byKeyboard ? Read(() => Game.Press(Key.Enter), AnswerByKey, Change) : Read(() => Game.TapAt(Screen.Size / 2), button => Game.Tap(button.Object), Change);

        Assert.True(read.Count > 8, string.Join('\n', read));
        Assert.Equal([$"load {story}", $"start {story}", $"end {story}"], Heard);
        Assert.True(IsShopOpen);
        Assert.DoesNotContain(Game.Complaints, line => !line.Contains("_FlirtScene"));

        // In the middle of a line, the language changes.
        void Change(int lines)
        {
            if (lines != 4) return;
            var before = Game.Text("StoryScreen/textBox/text");
            LocalizationController.Instance.ChangeLanguage(other);
            Game.Until(() => !LocalizationController.Instance.IsLoadingLanguage);
            Game.Run(0.2);
            Assert.NotEqual(before, Game.Text("StoryScreen/textBox/text"));
        }

        void AnswerByKey(ChoiceButton button)
        {
            Game.Press(Key.Enter);
            Assert.True(Story.Screen.Choices.IsOpen, "Whoever reads on with Enter must not answer by accident.");
            Game.Press(Key.Enter);
        }
    }

    [Fact]
    public void A_double_click_skips_on_and_a_question_is_pointed_at()
    {
        Play("00_tut");
        Game.DoubleTap("StoryScreen/skipButton");
        Assert.True(Story.Player.IsSkipping);
        Game.Until(() => Story.Screen.Choices.IsOpen, "a question");
        Game.Run(0.5);
        Game.Tap("StoryScreen/skipButton");
        Assert.Equal(Scenes.All<ChoiceButton>().First().Object, Focus.Current?.Object);
    }

    [Fact]
    public void The_arrows_lead_to_the_answers()
    {
        Play("00_tut");
        // By keys alone: a button that was pressed would have the focus.
        while (!Story.Screen.Choices.IsOpen)
        {
            Game.Press(Key.Enter);
            Game.Run(0.5);
        }
        Game.Press(Key.Down);
        Game.Press(Key.Down);
        Assert.Equal(Scenes.All<ChoiceButton>().Last().Object, Focus.Current?.Object);
    }

    [Fact]
    public void An_open_question_fits_whatever_shape_the_window_is_given()
    {
        Play("00_tut");
        Game.Until(() =>
        {
            if (!Story.Screen.Choices.IsOpen) Game.Press(Key.Enter);
            return Story.Screen.Choices.IsOpen;
        }, "a question");
        foreach (var (width, height) in ((int, int)[])[(1280, 720), (1024, 768), (700, 880), (960, 1040), (2560, 1080), (1280, 720)])
        {
            Screen.Resize(width, height);
            Game.Run(0.1);
            foreach (var rect in Scenes.All<ChoiceButton>().Select(answer => answer.Rect).Append(Story.Screen.TextBox.Rect))
            {
                var (low, high) = (rect.ToScreen(rect.Min), rect.ToScreen(rect.Max));
                Assert.True(low.X > 0 && low.Y > 0 && high.X < width && high.Y < height, $"{rect.Object.Name} at {width}x{height}: {low} to {high}");
            }
        }
    }

    [Fact]
    public void A_guest_is_greeted_without_a_name()
    {
        NSServer.Server.Player = new NSServer.Model.Player("1", "");
        Play("Maren_1");
        Assert.Contains("Over here, before the soup wins!", Read(() => Game.Press(Key.Enter), button => Game.Tap(button.Object)));
    }

    [Fact]
    public void Every_story_is_told_to_its_end()
    {
        foreach (var name in StoryFiles.Names.Where(name => !name.EndsWith("Quiz")).Order())
        {
            Play(name);
            for (var i = 0; i < 2000 && IsTold; i++)
            {
                Story.Player.IsSkipping = true;
                if (Story.Screen.Choices.IsOpen) Scenes.All<ChoiceButton>().Last().Require<Button>().Click();
                Game.Run(0.1);
            }
            Assert.False(IsTold, name);
        }
        Game.AssertNoComplaints();
    }

    [Fact]
    public void The_first_click_finishes_a_line_and_the_second_goes_on()
    {
        PlayText("- A long line that takes its time to be written down.\n- Another.");
        Game.Run(0.3);
        Assert.True(Story.Screen.TextBox.IsWriting);
        Game.TapAt(Screen.Size / 2);
        Assert.False(Story.Screen.TextBox.IsWriting);
        Assert.StartsWith("A long line", Game.Text("StoryScreen/textBox/text"));
        Game.TapAt(Screen.Size / 2);
        Assert.Equal("Another.", Game.Text("StoryScreen/textBox/text"));
    }

    [Fact]
    public void Held_down_the_mouse_skips_to_the_next_question_and_nothing_said_is_lost()
    {
        PlayText("- One.\n- Two.\nwait 20\n- Three.\n- Four.\nchoice \"Five\"\n- Six.");
        Pointer.Press(Screen.Size / 2);
        Game.Run(2.5);
        Assert.True(Story.Screen.Choices.IsOpen);
        Pointer.Release(Screen.Size / 2);
        Game.Run(0.5);
        Game.Tap(Scenes.All<ChoiceButton>().Single().Object);
        Game.Run(1);
        Assert.False(Story.Player.IsSkipping);
        Game.Tap("StoryScreen/logButton");
        foreach (var said in new[] { "One.", "Two.", "Three.", "Four.", "Five", "Six." }) Assert.Contains(said, Game.Text("StoryScreen/log"));
        Game.Press(Key.Escape);
        Assert.False(Game.IsShown("StoryScreen/log"));
        Assert.True(IsTold);
    }

    [Fact]
    public void Nothing_is_skipped_behind_the_log()
    {
        PlayText(string.Concat(Enumerable.Repeat("- And then?\n", 30)));
        Game.Tap("StoryScreen/skipButton");
        Game.Run(0.5);
        Game.Tap("StoryScreen/logButton");
        Game.Run(5);
        Assert.True(Game.IsShown("StoryScreen/log"));
    }

    [Fact]
    public void The_log_opens_on_the_last_line_and_stays_where_it_is_read()
    {
        PlayText(string.Concat(Enumerable.Repeat("- And then?\n", 30)) + "choice \"Enough\"");
        Pointer.Press(Screen.Size / 2);
        Game.Until(() => Story.Screen.Choices.IsOpen, "the question");
        Pointer.Release(Screen.Size / 2);
        Game.Tap("StoryScreen/logButton");
        Game.Run(0.1);
        var log = Game.Object("StoryScreen/log/scroll").Require<ScrollView>();
        Assert.Equal(0, log.VerticalPosition);
        log.Offset /= 2;
        var read = log.Offset;
        Screen.Resize(1600, 1080);
        Game.Run(0.1);
        Assert.Equal(read.Y, log.Offset.Y, 1.0f);
    }
}

public sealed class FirstPictureTests : StoryGame
{
    [Fact]
    public void The_first_place_is_drawn_before_the_story_begins()
    {
        Play("Maren_1");
        Assert.NotNull(Story.Stage.PictureOf("tavern")!.Art.Find(1920, 1080, Look.Plain));
    }
}

public sealed class MisfortuneTests : StoryGame
{
    [Fact]
    public void A_broken_script_says_where_and_can_be_tried_again_once_it_is_mended()
    {
        Write("- Fine.\ndance wildly");
        QuilletController.Instance.StartStory("Test", isCancelable: true);
        Game.Until(() => Game.IsShown("StoryDownloadWindow/error"), "the window that says so");
        Assert.Contains(Game.Complaints, line => line.Contains("Test.story:2"));
        Assert.Equal(["load Test", "fail Test"], Heard);
        Assert.True(IsShopOpen);
        Game.Tap("StoryDownloadWindow/error/errorCloseButton");
        Assert.Equal("cancel Test", Heard[^1]);
        PlayText("- Fine.");
    }

    [Fact]
    public void What_is_missing_is_told_and_the_story_goes_on()
    {
        PlayText("background nowhere\ncharacter Nobody\nsound Silence\nmusic Silence\nscreen Nothing\ngoto {G_Nowhere}\n- Still here.");
        Game.Until(() => Game.IsShown("StoryScreen/textBox"));
        Assert.Equal("Still here.", Game.Text("StoryScreen/textBox/text"));
        Assert.Equal(6, Game.Complaints.Count(line => line.Contains("[Quillet]")));
        Read(() => Game.Press(Key.Space), _ => { });
        Assert.True(IsShopOpen);
    }

    [Fact]
    public void The_window_is_closed_in_the_middle_and_the_shop_opens_again()
    {
        Play("Maren_1");
        Game.CloseAndPlayOn();
        Game.OpenShop();
        Assert.False(IsTold);
        Assert.True(IsShopOpen);
        Play("Maren_1");
    }

    [Fact]
    public void A_slow_connection_shows_how_far_it_is_and_can_be_given_up()
    {
        RemoteContent.Simulation = new ContentSimulation { Size = 4_000_000, BytesPerSecond = 1_000_000 };
        QuilletController.Instance.StartStory("Maren_1", isCancelable: true);
        Game.Run(0.3);
        Assert.False(Game.IsShown("StoryDownloadWindow/loadingContent"));
        // What the story leads to would open behind the menu.
        Game.Press(Key.Escape);
        Assert.False(Game.IsShown("MainMenu/content"));
        Game.Run(1);
        Assert.Contains("MB", Game.Text("StoryDownloadWindow/progressText"));
        Game.Tap("StoryDownloadWindow/loadingCloseButton");
        Game.Run(0.2);
        Assert.Equal(["load Maren_1", "cancel Maren_1"], Heard);
        Assert.False(Game.IsShown("StoryDownloadWindow/loading"));
        Assert.True(IsShopOpen);
    }
}
