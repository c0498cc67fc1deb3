namespace CopperKettle.Tests.Newcomers;

using System.Numerics;
using NSCopperKettle.Model;
using NSTutorial;
using NSTutorial.Save;
using SkiaSharp;

public sealed class TutorialTests
{
    static TutorialController Tutorial => TutorialController.Instance;
    static TutorialHolder Steps => Tutorial.TutorialHolder;

    /// <param name="goesOnWith">None: the tutorial is over.</param>
    [Theory]
    [InlineData("Quests_02_HireBlair", "Quests_02_HireVirid", 0)]
    [InlineData("AdvanceCrafting_01_ReachLevel2", "AdvanceCrafting_01_ReachLevel2", 0)]
    [InlineData("Quests_06_SendQuest", "Quests_02_HireVirid", 0)]
    [InlineData("Furniture_00_Gone", null, 2)]
    [InlineData("UpgradeItem", null, 1)]
    public void Every_saved_step_leads_on(string saved, string? goesOnWith, int complaints)
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        foreach (var name in Steps.Tutorials.ToArray()) Steps.Completed(name);
        Steps.AddTutorial(saved);
        game.CloseAndPlayOn();
        game.OpenShop();
        game.Run(1);
        Assert.Equal(goesOnWith == null, Steps.IsFinished);
        if (goesOnWith != null) Assert.Contains(goesOnWith, Steps.Tutorials);
        Assert.Equal(complaints, game.Complaints.Count);
    }

    /// <summary>The smallest window, and the language with the longest words.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    public void What_people_say_over_the_shop_fits_into_its_box(string language)
    {
        using var game = HeadlessGame.Start("taught", width: 1024, height: 768, language: language).OpenShop();
        foreach (var scene in TutorialDialogueRepository.Instance.GetAll(_ => true))
        {
            DialogueController.Instance.PlayDialogue(scene.GetID());
            foreach (var line in scene.Lines)
            {
                game.Run(0.5);
                var label = game.Object("TutorialDialoguePanel/bodyText").Require<Label>();
                Assert.True(RightEdge(label.Rect) < RightEdge((RectTransform)game.Object("TutorialDialoguePanel/box").Transform), label.Text);
                Assert.True(label.PreferredSize(label.Rect.Size.X).Y <= label.Rect.Size.Y, label.Text);
                DialogueController.Instance.Advance();
            }
        }

        static float RightEdge(RectTransform rect) => Vector3.Transform(new Vector3(rect.Max, 0), rect.LocalToRoot).X;
    }

    [Fact]
    public void Somebody_whose_first_story_never_loads_gets_to_her_shop_all_the_same()
    {
        using var game = HeadlessGame.Start("new");
        RemoteContent.Simulation = new ContentSimulation { Fails = label => label == "Scripts/00_tut" };
        game.OpenShop();
        game.Until(() => game.IsShown("StoryDownloadWindow/error"), "the failure");
        game.Tap("StoryDownloadWindow/error/errorCloseButton");
        game.Until(() => game.IsShown("TutorialDialoguePanel/content"), "the talk in the shop");
        Assert.Equal(7f, Camera.Main!.Size);
        game.Until(() =>
        {
            game.Press(Key.Enter);
            return Steps.Tutorials.Contains("Crafting_02_UnlockSword_1_1");
        }, "the first sword");
    }

    [Fact]
    public void The_first_story_and_the_talk_after_it_are_read_with_one_key()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        ReadUntil(talks: true);
        ReadUntil(talks: false);

        void ReadUntil(bool talks)
        {
            for (var presses = 0; game.IsShown("TutorialDialoguePanel/content") != talks; presses++, game.Run(0.4))
            {
                Assert.True(presses < 200, "Enter leads nowhere.");
                game.Press(Key.Enter);
            }
        }
    }

    [Fact]
    public void Whoever_comes_back_during_the_first_talk_has_heard_the_story()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        game.Until(() => game.IsShown("StoryScreen"), "the story");
        game.SkipStory();
        game.Until(() => game.IsShown("TutorialDialoguePanel/content"), "the talk");
        game.CloseAndPlayOn();
        game.OpenShop();
        game.Run(1);
        Assert.True(game.IsShown("TutorialDialoguePanel/content") && !game.IsShown("StoryScreen"));
    }

    [Fact]
    public void Only_the_first_party_comes_home_for_nothing()
    {
        using var game = HeadlessGame.Start("Quests_06_SendQuest").OpenShop();
        for (var player = new Newcomer(game); !game.IsShown("RushWindow/content");) player.Play();
        Assert.Equal("Free", game.Text("RushWindow/crystalPrice/amountText"));
        GameController.Instance.RestartGame();
        game.Run(0.1);
        game.OpenShop();
        UIController.Instance.OpenRushWindow("", "Iron", Timer.For(TimeSpan.FromHours(1)), 3600, _ => false);
        game.Run(0.2);
        Assert.NotEqual("Free", game.Text("RushWindow/crystalPrice/amountText"));
    }

    [Fact]
    public void The_first_reading_of_an_explanation_is_rewarded()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        for (var reading = 0; reading < 2; reading++)
        {
            game.Tap("TopMenu/menu");
            game.Run(0.5);
            game.Tap("MainMenu/tutorials");
            game.Run(0.5);
            var list = game.Object("TutorialLibraryPanel/entries").Require<ScrollView>();
            Assert.Equal(reading == 1, game.Text("TutorialLibraryPanel/entries").EndsWith("Crafting Read", StringComparison.Ordinal));
            // What is new stands there, wherever the list was left.
            Assert.Equal(0, list.Offset.Y);
            list.VerticalPosition = 0;
            Assert.True(list.Offset.Y > 100);
            Tutorial.ShowLibraryEntry("Crafting");
            for (var page = 0; page < 2; page++)
            {
                game.Run(0.3);
                game.Tap("TutorialPanel/turn");
            }
            game.Run(1);
            Assert.Equal(5, CurrenciesController.Instance.GetValue(Crystal.Id));
            game.CloseWindows();
        }
        game.AssertNoComplaints();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_lies_behind_an_explanation_stays_as_it_is_when_the_page_is_turned(bool isChosenFromList)
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        if (isChosenFromList) Tutorial.OpenTutorialLibrary();
        game.Run(1);
        Tutorial.ShowLibraryEntry("Crafting");
        game.Run(1);
        var before = Behind();
        game.Tap("TutorialPanel/turn");
        for (var frame = 0; frame < 15; frame++)
        {
            Assert.InRange(Behind(), before * 0.95, before * 1.05);
            game.Engine.Step(1 / 60.0);
        }

        // How bright it is left of the window.
        double Behind()
        {
            using var picture = SKBitmap.FromImage(game.Picture());
            return Enumerable.Range(0, 2000).Average(i => (double)picture.GetPixel(picture.Width * (i % 40) / 160, picture.Height * (i / 40) / 50).Green);
        }
    }
}
