namespace CopperKettle.Tests;

public static class StoryHands
{
    /// <summary>Reads on to the end of whatever is being told, with the first answer to every question.</summary>
    public static void SkipStory(this HeadlessGame game)
    {
        game.Run(0.5);
        while (game.IsShown("StoryScreen"))
        {
            game.Press(Key.Space);
            game.Run(0.5);
            if (Scenes.All<Quillet.View.ChoiceButton>().FirstOrDefault(choice => choice.Object.Active) is { } answer) game.Tap(answer.Object);
        }
        game.Run(0.5);
    }
}
