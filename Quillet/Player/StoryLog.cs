namespace Quillet;

/// <summary>Something that was said, as it stands in the script.</summary>
public sealed record StoryLine(string Who, string Text)
{
    public bool IsAnswer { get; init; }
}

/// <summary>All that was said in this story.</summary>
public sealed class StoryLog
{
    readonly List<StoryLine> lines = [];
    public IReadOnlyList<StoryLine> Lines => lines;
    internal void Add(StoryLine line) => lines.Add(line);
    internal void Reset() => lines.Clear();
}
