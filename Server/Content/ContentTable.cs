namespace CopperKettle.Backend;

/// <summary>Something in the content that needs a hand. The rest goes on without it.</summary>
public sealed record ContentProblem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}:{Line}: {Text}";
}

/// <summary>One table as the game gets it. Each row knows the line of the source it was written on.</summary>
public sealed record ContentTable(string Path, string File, string Json, IReadOnlyList<int> RowLines);
