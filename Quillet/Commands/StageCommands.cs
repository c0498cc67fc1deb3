namespace Quillet;

/// <summary>Another place. Everybody leaves the stage.</summary>
[CommandAlias("background")]
public sealed class Background : Command
{
    [Parameter(IsRequired = true)] public string Place = "";
    [Parameter("time")] public float Time = 0.6f;

    public override Task Run(Story story, StoryToken token)
    {
        story.Screen.TextBox.Hide();
        if (!token.IsSkipping && story.Screen.PageSound is { Length: > 0 } sound) story.Audio.PlaySound(sound);
        return story.Stage.ShowPlace(Place, Time, token);
    }
}

/// <summary>Somebody enters, or moves.</summary>
[CommandAlias("character")]
public sealed class Character : Command
{
    [Parameter(IsRequired = true)] public string Who = "";
    [Parameter("face")] public string? Face;
    [Parameter("at")] public string? At;
    [Parameter("time")] public float Time = 0.3f;

    public override Task Run(Story story, StoryToken token) => story.Stage.Enter(Who, Face, At, Time, token);
}

[CommandAlias("hide")]
public sealed class Hide : Command
{
    [Parameter(IsRequired = true)] public string Who = "";
    [Parameter("time")] public float Time = 0.3f;

    public override Task Run(Story story, StoryToken token) => story.Stage.Leave(Who, Time, token);
}

/// <summary>An interface of its own over the story, by the name of its template.</summary>
[CommandAlias("screen")]
public sealed class ShowScreen : Command
{
    [Parameter(IsRequired = true)] public string Name = "";
    [Parameter("visible")] public bool Visible = true;

    public override Task Run(Story story, StoryToken token)
    {
        story.Screen.ShowScreen(Name, Visible);
        return Task.CompletedTask;
    }
}
