namespace Quillet;

/// <summary>A story as it was read: its commands in their order, and where its labels stand.</summary>
public sealed class Script(string name, IReadOnlyList<Command> commands, IReadOnlyDictionary<string, int> labels)
{
    public string Name => name;
    public IReadOnlyList<Command> Commands => commands;
    /// <summary>The number of the command behind each label.</summary>
    public IReadOnlyDictionary<string, int> Labels => labels;
}

/// <summary>Something in a story's file that can't be played.</summary>
public sealed record ScriptMistake(string Script, int Line, string Text)
{
    public override string ToString() => $"{Script}.story:{Line}: {Text}";
}

public sealed class ScriptException(IReadOnlyList<ScriptMistake> mistakes) : Exception(string.Join("; ", mistakes));
