namespace Quillet;

/// <summary>
/// Makes an effect, or speaks to the one that its path names already. A path is the effect's template, "#", and a key. Games
/// derive commands of their own from it.
/// </summary>
public abstract class SpawnEffect : Command
{
    protected abstract string Path { get; }
    /// <summary>The command removes the effect instead.</summary>
    protected virtual bool DestroyWhen => false;
    protected abstract IReadOnlyList<string?> SpawnParameters { get; }
    protected virtual IReadOnlyList<string?> DestroyParameters => [];

    public override Task Run(Story story, StoryToken token) =>
        DestroyWhen ? story.Spawns.Destroy(Path, DestroyParameters, token) : story.Spawns.Spawn(Path, SpawnParameters, token);

    /// <summary>An empty place between two commas passes no value.</summary>
    internal static string?[] Split(string values) => values.Length == 0 ? [] : [.. values.Split(',').Select(v => v.Trim() is { Length: > 0 } value ? value : null)];
}

[CommandAlias("spawn")]
public sealed class Spawn : SpawnEffect
{
    [Parameter(IsRequired = true)] public string Given = "";
    [Parameter("params")] public string Values = "";

    protected override string Path => Given;
    protected override IReadOnlyList<string?> SpawnParameters => Split(Values);
}

[CommandAlias("despawn")]
public sealed class Despawn : Command
{
    [Parameter(IsRequired = true)] public string Path = "";
    [Parameter("params")] public string Values = "";

    public override Task Run(Story story, StoryToken token) => story.Spawns.Destroy(Path, SpawnEffect.Split(Values), token);
}
