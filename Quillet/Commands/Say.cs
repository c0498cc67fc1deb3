namespace Quillet;

/// <summary>"Maren (Happy): Cast off!", and without anybody "- The kettle whistles."</summary>
public sealed class Say : Command
{
    public const string Player = "You";

    /// <summary>Nobody: it is told.</summary>
    public string Who { get; init; } = "";
    public string Face { get; init; } = "Idle";
    public string Text { get; init; } = "";

    public override async Task Run(Story story, StoryToken token)
    {
        story.Stage.Speak(Who, Face);
        var said = new StoryLine(Who, Text);
        story.Log.Add(said);
        await story.Screen.TextBox.Write(said, token);
        // The answers come to what was said last.
        if (story.Player.Next is not Menu menu || menu.Open(story.Variables).Length == 0) await story.Screen.TextBox.WaitForReader(token);
    }
}
