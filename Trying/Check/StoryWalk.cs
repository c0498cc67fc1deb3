namespace CopperKettle.Trying;

using System.Collections.Immutable;
using Quillet;

/// <summary>Goes every way through a story: who speaks has to be there, every line has to be reached, and it has to end.</summary>
public sealed class StoryWalk(Script script)
{
    const int MostStates = 50_000;

    sealed record State(int At, ImmutableSortedSet<string> Stage, ImmutableSortedDictionary<string, string> Variables, ImmutableStack<int> Returns)
    {
        public string Key => $"{At}|{string.Join(',', Stage)}|{string.Join(',', Variables)}|{string.Join(',', Returns)}";
    }

    readonly Stack<State> open = new();
    readonly HashSet<string> seen = [];
    readonly HashSet<int> reached = [];
    readonly HashSet<(int, string)> mistakes = [];
    bool ends;

    public IEnumerable<(int Line, string Text)> Mistakes()
    {
        open.Push(new State(0, [], ImmutableSortedDictionary<string, string>.Empty, []));
        while (open.TryPop(out var state) && seen.Count < MostStates)
            if (seen.Add(state.Key)) Follow(state);
        for (var i = 0; i < script.Commands.Count; i++)
            if (!reached.Contains(i)) mistakes.Add((script.Commands[i].Line, "no way leads here"));
        // A quiz goes round until it is closed.
        if (!ends && !script.Name.EndsWith("Quiz", StringComparison.Ordinal)) mistakes.Add((1, "it never ends"));
        return mistakes.Order();
    }

    void Follow(State state)
    {
        if (state.At >= script.Commands.Count)
        {
            ends = true;
            return;
        }
        reached.Add(state.At);
        var (command, next) = (script.Commands[state.At], state with { At = state.At + 1 });
        switch (command)
        {
            case Say { Who: var who }:
                if (who is not ("" or Say.Player) && !state.Stage.Contains(who)) mistakes.Add((command.Line, $"{who} isn't there"));
                open.Push(next);
                break;
            case Background:
                open.Push(next with { Stage = [] });
                break;
            case Character { Who: var who }:
                open.Push(next with { Stage = state.Stage.Add(who) });
                break;
            case Hide { Who: var who }:
                open.Push(next with { Stage = state.Stage.Remove(who) });
                break;
            case Set { Assignment: var assignment }:
                open.Push(Assign(next, assignment));
                break;
            case Goto { Label: var label }:
                Jump(next, label);
                break;
            case Gosub { Label: var label }:
                Jump(next with { Returns = state.Returns.Push(next.At) }, label);
                break;
            case Return when state.Returns.IsEmpty:
                mistakes.Add((command.Line, "nothing called this part"));
                open.Push(next);
                break;
            case Return:
                open.Push(state with { At = state.Returns.Peek(), Returns = state.Returns.Pop() });
                break;
            case Stop:
                ends = true;
                break;
            case If { Condition: var condition, Label: var label }:
                if (Holds(condition, state) != false) Jump(next, label);
                if (Holds(condition, state) != true) open.Push(next);
                break;
            case Menu menu:
                foreach (var choice in menu.Choices.Where(c => c.Condition == null || Holds(c.Condition, state) != false))
                {
                    var after = choice.Assignment is { } assigned ? Assign(next, assigned) : next;
                    if (choice.Gosub.Length > 0) Jump(after with { Returns = state.Returns.Push(next.At) }, choice.Gosub);
                    else if (choice.Goto.Length > 0) Jump(after, choice.Goto);
                    else open.Push(after);
                }
                break;
            case Draw { From: var from } when !script.Labels.Keys.Any(label => label.StartsWith(from, StringComparison.Ordinal)):
                mistakes.Add((command.Line, $"no label begins with \"{from}\""));
                open.Push(next);
                break;
            default:
                open.Push(next);
                break;
        }
    }

    /// <summary>A variable that outlasts the story may lead to any label of a quiz's questions.</summary>
    void Jump(State start, string label)
    {
        foreach (var (name, at) in script.Labels)
            if (name == label || (label[0] == '{' && name.StartsWith("Question", StringComparison.Ordinal))) open.Push(start with { At = at });
    }

    static State Assign(State state, Assignment assignment) => assignment.Variable.StartsWith("G_", StringComparison.Ordinal) ? state
        : state with { Variables = state.Variables.SetItem(assignment.Variable, Expression.ToText(assignment.Value.ValueWith(name => ValueIn(state, name)))) };

    static object? ValueIn(State state, string name) => state.Variables.GetValueOrDefault(name);

    /// <summary>Nothing when it depends on what the game or an earlier story set.</summary>
    static bool? Holds(Expression condition, State state)
    {
        var isOpen = false;
        var holds = condition.IsTrue(name =>
        {
            isOpen |= name.StartsWith("G_", StringComparison.Ordinal);
            return ValueIn(state, name);
        });
        return isOpen ? null : holds;
    }
}
