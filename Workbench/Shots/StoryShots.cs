namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using Hollix;
using NSQuillet;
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
        for (var i = 0; i < taps; i++) ReadOn(game);
        steps?.Invoke(game);
        game.Run(1);
    });

    public static readonly Shot[] All =
    [
        Read("story", "00_tut", 3),
        Read("story-told", "00_tut", 0),
        Read("story-choices", "00_tut", 6),
        Read("story-two", "Maren_1", 6),
        Read("story-log", "00_tut", 6, game =>
        {
            game.Tap(Scenes.All<ChoiceButton>().First().Object);
            game.Run(2);
            ReadOn(game);
            game.Tap("StoryScreen/logButton");
        }),
    ];

    /// <summary>The whole line is there, and the next one begins; a question stays.</summary>
    static void ReadOn(HeadlessGame game)
    {
        if (Story.Current!.Screen.Choices.IsOpen) return;
        game.Press(Key.Space);
        game.Run(0.2);
        game.Press(Key.Space);
        game.Run(3);
    }
}
