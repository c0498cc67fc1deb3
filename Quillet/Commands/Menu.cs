namespace Quillet;

/// <summary>An answer of the player.</summary>
[CommandAlias("choice")]
public sealed class Choice : Command
{
    [Parameter(IsRequired = true)] public string Text = "";
    [Parameter("goto")] public string Goto = "";
    [Parameter("gosub")] public string Gosub = "";
    [Parameter("if")] public Expression? Condition;
    [Parameter("set")] public Assignment? Assignment;

    public override IEnumerable<string> Targets => new[] { Goto, Gosub }.Where(label => label.Length > 0);
    public override Task Run(Story story, StoryToken token) => Task.CompletedTask;
}

/// <summary>Answers to choose from. Those whose condition doesn't hold aren't shown.</summary>
public sealed class Menu : Command
{
    readonly List<Choice> choices = [];

    internal Menu(Choice first) => Add(first);
    internal void Add(Choice choice)
    {
        if (choices.Count == 0) Line = choice.Line;
        choices.Add(choice);
    }

    public IReadOnlyList<Choice> Choices => choices;
    public override IEnumerable<string> Targets => choices.SelectMany(choice => choice.Targets);

    public override async Task Run(Story story, StoryToken token)
    {
        var open = choices.Where(c => c.Condition?.IsTrue(story.Variables.Get) != false).ToArray();
        if (open.Length == 0) return;
        var chosen = await story.Screen.Choices.Ask(open, token);
        story.Log.Add(new StoryLine(Say.Player, chosen.Text) { IsAnswer = true });
        chosen.Assignment?.Run(story.Variables);
        if (chosen.Gosub.Length > 0) story.Player.Call(chosen.Gosub);
        else if (chosen.Goto.Length > 0) story.Player.GoTo(chosen.Goto);
    }
}
