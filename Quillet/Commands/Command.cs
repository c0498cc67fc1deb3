namespace Quillet;

/// <summary>One statement of a story.</summary>
public abstract class Command
{
    /// <summary>In the script's file.</summary>
    public int Line { get; internal set; }
    /// <summary>The labels that it may lead to.</summary>
    public virtual IEnumerable<string> Targets => [];

    /// <summary>The next one runs when this task is over. A mistake is logged, and the story goes on.</summary>
    public abstract Task Run(Story story, StoryToken token);
}
