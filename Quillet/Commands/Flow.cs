namespace Quillet;

[CommandAlias("goto")]
public sealed class Goto : Command
{
    [Parameter(IsRequired = true)] public string Label = "";
    public override IEnumerable<string> Targets => [Label];

    public override Task Run(Story story, StoryToken token)
    {
        story.Player.GoTo(Label);
        return Task.CompletedTask;
    }
}

[CommandAlias("gosub")]
public sealed class Gosub : Command
{
    [Parameter(IsRequired = true)] public string Label = "";
    public override IEnumerable<string> Targets => [Label];

    public override Task Run(Story story, StoryToken token)
    {
        story.Player.Call(Label);
        return Task.CompletedTask;
    }
}

[CommandAlias("return")]
public sealed class Return : Command
{
    public override Task Run(Story story, StoryToken token)
    {
        story.Player.Return();
        return Task.CompletedTask;
    }
}

[CommandAlias("stop")]
public sealed class Stop : Command
{
    public override Task Run(Story story, StoryToken token)
    {
        story.Player.End();
        return Task.CompletedTask;
    }
}

/// <summary>if Soup &lt; 1 goto Empty</summary>
public sealed class If : Command
{
    public required Expression Condition { get; init; }
    public required string Label { get; init; }
    public override IEnumerable<string> Targets => [Label];

    public override Task Run(Story story, StoryToken token)
    {
        if (Condition.IsTrue(story.Variables.Get)) story.Player.GoTo(Label);
        return Task.CompletedTask;
    }
}

/// <summary>set Soup = Soup - 1</summary>
public sealed class Set : Command
{
    public required Assignment Assignment { get; init; }

    public override Task Run(Story story, StoryToken token)
    {
        Assignment.Run(story.Variables);
        return Task.CompletedTask;
    }
}

[CommandAlias("wait")]
public sealed class Pause : Command
{
    [Parameter(IsRequired = true)] public float Seconds;
    public override Task Run(Story story, StoryToken token) => token.Seconds(Seconds);
}
