namespace CopperKettle.Tests.Stories;

using NSQuillet;
using NSQuillet.FX;
using Quillet;
using Quillet.View;

public sealed class QuizTests : StoryGame
{
    [Fact]
    public void A_quiz_tells_right_from_wrong_counts_and_stays_until_it_is_closed()
    {
        Write("screen DateQuiz\nset G_Quiz_Score = 5\n- Tea?\nchoice \"Mint\" goto=Correct_1\nchoice \"Nettle\" goto=Incorrect_1\nlabel Incorrect_1\nlabel Correct_1\nset G_Quiz_Score = G_Quiz_Score + 10\n- Done.");
        QuilletController.Instance.StartQuiz("Test");
        Game.Until(() => Scenes.All<ChoiceButton>().Any(), "the question");
        Assert.Contains("Score: 5", Game.Text());
        Game.Run(0.5);
        var mint = Scenes.All<ChoiceButton>().Single(choice => choice.Answer.Text == "Mint");
        Game.Tap(mint.Object);
        var green = mint.Get<Image>()!.Color;
        Assert.True(green.G > green.R, $"{green}");
        Assert.True(mint.Object.Find("rightMark")!.Active);
        Game.Run(1);
        Assert.Contains("Score: 15", Game.Text());
        for (var i = 0; i < 4; i++) Game.Press(Key.Space);
        Assert.False(Story.Player.IsPlaying);
        Assert.True(IsTold);
        Play("Test");
        Assert.DoesNotContain("end Test", Heard);
        Game.Tap("DateQuiz/CloseBtn");
        Assert.Equal(["load Test", "start Test", "end Test"], Heard);
        Assert.True(IsShopOpen);
        Assert.Equal(15f, Story.Variables.Get("g_quiz_score"));
    }

    [Fact]
    public void Questions_and_answers_come_in_another_order_each_time()
    {
        var questions = string.Concat(Enumerable.Range(1, 8).Select(n =>
            $"label Question{n}\n- {n}?\nchoice \"Yes\" goto=Correct_{n}\nchoice \"No\" goto=Incorrect_{n}\nlabel Correct_{n}\nlabel Incorrect_{n}\ngoto Next\n"));
        PlayText($"label Next\ndraw G_Asked from=Question\ngoto {{G_Asked}}\n{questions}");
        var (asked, first) = (new List<string>(), new HashSet<string>());
        while (asked.Count < 24)
        {
            Game.Until(() => Story.Screen.Choices.IsOpen, "a question");
            asked.Add($"{Story.Variables.Get("G_Asked")}");
            first.Add(Scenes.All<ChoiceButton>().First().Answer.Text);
            Game.Run(0.5);
            Game.Tap(Scenes.All<ChoiceButton>().First().Object);
            Game.Run(0.7);
        }
        Assert.Equal(2, first.Count);
        Assert.Equal(8, asked.Distinct().Count());
        // Six others come between a question and itself.
        for (var i = 6; i < asked.Count; i++) Assert.Distinct(asked[(i - 6)..(i + 1)]);
        Assert.NotEqual(asked[..8], asked[8..16]);
        Game.AssertNoComplaints();
    }

    [Fact]
    public void A_line_before_answers_that_nobody_can_give_is_waited_for()
    {
        PlayText("- No soup.\nchoice \"Eat\" if=\"Soup > 0\"\n- Good night.");
        Game.Until(() => Game.IsShown("StoryScreen/textBox"), "the first line");
        Game.Run(10);
        Assert.Equal("No soup.", Game.Text("StoryScreen/textBox/text"));
    }

    [Fact]
    public void A_new_story_takes_the_place_of_one_that_failed()
    {
        QuilletController.Instance.StartStory("Nowhere", isCancelable: false);
        Game.Until(() => Game.IsShown("StoryDownloadWindow/error"), "the failure");
        Play("Maren_1");
        Assert.Equal(["load Nowhere", "fail Nowhere", "cancel Nowhere", "load Maren_1", "start Maren_1"], Heard);
        Assert.False(Game.IsShown("StoryDownloadWindow/error"));

        // But not of one that is being told.
        QuilletController.Instance.StartStory("Virid_Intro", isCancelable: true);
        Game.Run(1);
        Assert.Equal("start Maren_1", Heard[^1]);
        Assert.True(IsTold);
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0.2f, 0.606f, 0)]
    [InlineData(0.35f, 1, 0)]
    [InlineData(1.5f, 1, 0.5f)]
    [InlineData(3, 1, 1)]
    public void How_strong_a_blur_is(float intensity, float soft, float strong)
    {
        Assert.Equal(soft, SoftBlurRenderer.Crossfade(intensity), 0.001f);
        Assert.Equal(strong, SoftBlurRenderer.Extra(intensity), 0.001f);
    }

    [Fact]
    public void A_blur_fades_in_and_out_and_leaves_nothing_behind()
    {
        PlayText("background tavern time=0\nsoftBlur power=0.8 time=0.2\n- Blurred.\nsoftBlur power=0 time=0.2\n- Sharp.");
        Game.Until(() => Game.IsShown("StoryScreen/textBox"), "the first line");
        Assert.Equal(0.8f, Scenes.All<SoftBlurRenderer>().Single().Intensity, 0.001f);
        Game.Press(Key.Space);
        Game.Press(Key.Space);
        Game.Run(0.5);
        Assert.Equal("Sharp.", Game.Text("StoryScreen/textBox/text"));
        Assert.Empty(Scenes.All<SoftBlurRenderer>(includeInactive: true));
        Game.AssertNoComplaints();
    }
}
