namespace Quillet;

/// <summary>Writes one of the labels that begin alike into a variable. None comes again before most of the others.</summary>
[CommandAlias("draw")]
public sealed class Draw : Command
{
    [Parameter(IsRequired = true)] public string Variable = "";
    [Parameter("from", IsRequired = true)] public string From = "";

    public override Task Run(Story story, StoryToken token)
    {
        var (variables, memory) = (story.Variables, $"{Variable}_Drawn");
        var labels = story.Player.Labels.Where(label => label.StartsWith(From, StringComparison.Ordinal)).ToArray();
        var known = Expression.ToText(variables.Get(memory)).Split(' ').Append(Expression.ToText(variables.Get(Variable)));
        var lately = known.Distinct().TakeLast(labels.Length * 3 / 4).ToArray();
        variables.Set(memory, string.Join(' ', lately));
        variables.Set(Variable, labels.Except(lately).MinBy(_ => Chance.Value));
        return Task.CompletedTask;
    }
}
