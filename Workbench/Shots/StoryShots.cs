/*
 * Starts a story, a quiz, an introduction or a visit through its controller and stops at a chosen
 * moment. Read goes through a story line by line, Introduce stops a number of seconds after the
 * card appears, and Loading slows or breaks the download before the story asks for it. Effects
 * such as hearts and blur are run as story commands on Story.Current, so a story must be open
 * first. Times are those of the game, moved on by Run.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCharacterProposal;
using NSCharacterProposal.Save;
using NSCopperKettle.Model;
using NSCustomer;
using NSQuest;
using NSQuest.Save;
using NSQuillet;
using NSQuillet.FX;
using Quillet;
using Quillet.View;

/// <summary>Stories as they are read.</summary>
static class StoryShots
{
    /// <param name="taps">How many lines were read on.</param>
    static Shot Read(string name, string story, int taps, Action<HeadlessGame>? steps = null) => new(name, game =>
    {
        game.OpenShop();
        QuilletController.Instance.StartStory(story, isCancelable: true);
        game.Until(() => game.IsShown("StoryScreen"), "the story");
        game.Run(2);
        // The number is an upper limit: once a question is open ReadOn returns at once, so 6 taps
        // on a story that asks after 4 lines read only 4.
        for (var i = 0; i < taps; i++) ReadOn(game);
        steps?.Invoke(game);
        game.Run(1);
    });

    public static readonly Shot[] All =
    [
        Read("story", "Maren_1", 1),
        Read("story-told", "00_tut", 0),
        Read("story-choices", "00_tut", 6),
        Read("story-two", "Maren_1", 6),
        Read("story-log", "00_tut", 6, game =>
        {
            game.Tap(Scenes.All<ChoiceButton>().First().Object);
            game.Run(2);
            // The choice has closed the question, so ReadOn moves on again and the log has more to
            // show.
            ReadOn(game);
            game.Tap("StoryScreen/logButton");
        }),
        Read("story-hearts", "Virid_3", 0, game =>
        {
            // The result is dropped and not waited for; the run after it gives the hearts time to
            // appear.
            _ = new Spawn { Given = "Hearts" }.Run(Story.Current!, new StoryToken(() => false));
            game.Run(4);
        }),
        Read("story-blur", "Virid_3", 1, _ => Blur("MainBackground", 0.5f)),
        Read("story-blur-person", "Virid_3", 1, _ => Blur("Virid", 1.5f)),
        new("story-quiz", game =>
        {
            game.OpenShop();
            var story = Story.Start();
            // Energy and question are set before the quiz starts, so that it finds them and asks
            // this question.
            story.Variables.Set("G_Quiz_Energy", 3);
            story.Variables.Set("G_TargetQuestion", "Question1");
            QuilletController.Instance.StartQuiz("Picnic_Virid_Quiz");
            game.Until(() => Scenes.All<ChoiceButton>().Any(), "the question");
            game.Run(6);
            // Takes the second answer, so at least two must be there by now. The short run after
            // it catches the reply to the click.
            Scenes.All<ChoiceButton>().ElementAt(1).Require<Button>().Click();
            game.Run(0.2);
        }),
        Introduce("introduction", "Ysra", 12),
        Introduce("introduction-face", "Ysra", 0.9),
        Introduce("introduction-banner", "Ysra", 1.9),
        Introduce("introduction-tool", "Ysra", 4.1),
        .. new[] { "Colette", "Emma", "Blair", "Virid", "Maren", "Odile", "Tamsin" }.Select(name => Introduce($"introduction-{name.ToLowerInvariant()}", name, 12)),
        .. new[] { "Colette", "Emma", "Blair", "Virid", "Maren", "Odile", "Tamsin" }.Select(name => Introduce($"introduction-tool-{name.ToLowerInvariant()}", name, 4.1)),
        new("visitor", game =>
        {
            game.OpenShop();
            CharacterProposalController.Instance.CharacterProposalHolder.AddProposal(
                new CharacterProposalInstance("Virid", "Virid", new KeyStringPair("StartStory", "Virid_Intro")));
            game.Run(25);
        }),
        Loading("story-download-size", _ => { }),
        Loading("story-download", game => game.Run(2.5)),
        Loading("story-download-failed", game => game.Run(4), fails: true),
    ];

    /// <param name="seconds">Since the card came up.</param>
    static Shot Introduce(string name, string heroine, double seconds) => new(name, game =>
    {
        game.OpenShop();
        QuestController.Instance.UnlockHero(new QuestHero(CustomersRepository.Instance.GetByID(heroine)!));
        game.Until(() => game.IsShown("FlirtSceneRevealView/content"), "the introduction");
        game.Run(seconds);
    });

    /// <summary>
    /// With a fade of 0 the blur needs no time to grow, so the one second at the end of Read is
    /// enough.
    /// </summary>
    static void Blur(string actor, float power) =>
        _ = new SpawnSoftBlur { ActorId = actor, Intensity = power, FadeDuration = 0 }.Run(Story.Current!, new StoryToken(() => true));

    static Shot Loading(string name, Action<HeadlessGame> steps, bool fails = false) => new(name, game =>
    {
        game.OpenShop();
        // Must stand before the story starts, as that sets off the download. At 1,000,000 bytes a
        // second the whole takes about 5.5 seconds; "story-download" stops after 1 + 2.5 = 3.5
        // seconds, with the rest still to come.
        RemoteContent.Simulation = new ContentSimulation { Size = 5_452_595, BytesPerSecond = 1_000_000, Fails = _ => fails };
        QuilletController.Instance.StartStory("Maren_1", isCancelable: true);
        game.Run(1);
        steps(game);
    });

    /// <summary>The whole line is there, and the next one begins; a question stays.</summary>
    static void ReadOn(HeadlessGame game)
    {
        // Space would otherwise go to a question, which needs a choice. A line takes 0.2 + 3 = 3.2
        // seconds.
        if (Story.Current!.Screen.Choices.IsOpen) return;
        game.Press(Key.Space);
        game.Run(0.2);
        game.Press(Key.Space);
        game.Run(3);
    }
}
