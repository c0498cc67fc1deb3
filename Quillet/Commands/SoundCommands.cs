namespace Quillet;

/// <summary>One piece fades into the next; "stop" ends it.</summary>
[CommandAlias("music")]
public sealed class Music : Command
{
    [Parameter(IsRequired = true)] public string Piece = "";

    public override Task Run(Story story, StoryToken token)
    {
        story.Audio.PlayMusic(Piece == "stop" ? null : Piece);
        return Task.CompletedTask;
    }
}

[CommandAlias("sound")]
public sealed class Sound : Command
{
    [Parameter(IsRequired = true)] public string Id = "";

    public override Task Run(Story story, StoryToken token)
    {
        if (!token.IsSkipping) story.Audio.PlaySound(Id);
        return Task.CompletedTask;
    }
}
