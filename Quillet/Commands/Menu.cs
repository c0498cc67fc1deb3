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

    /// <summary>In a quiz the label that it leads to knows; elsewhere nothing is right or wrong.</summary>
    public bool? IsRight => Targets.FirstOrDefault() is not { } label ? null
        : label.Contains("Correct") ? true
        : label.Contains("Incorrect") || label.Contains("Question") ? false : null;

    public override Task Run(Story story, StoryToken token) => Task.CompletedTask;
}

/// <summary>Answers to choose from. Those whose condition doesn't hold aren't shown; where one is right, they change places.</summary>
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

    internal Choice[] Open(StoryVariables variables) => [.. choices.Where(choice => choice.Condition?.IsTrue(variables.Get) != false)];

    public override async Task Run(Story story, StoryToken token)
    {
        var open = Open(story.Variables);
        if (open.Length == 0) return;
        if (open.Any(choice => choice.IsRight == true)) open = [.. open.OrderBy(_ => Chance.Value)];
        var chosen = await story.Screen.Choices.Ask(open, token);
        story.Log.Add(new StoryLine(Say.Player, chosen.Text) { IsAnswer = true });
        chosen.Assignment?.Run(story.Variables);
        if (chosen.Gosub.Length > 0) story.Player.Call(chosen.Gosub);
        else if (chosen.Goto.Length > 0) story.Player.GoTo(chosen.Goto);
    }
}
