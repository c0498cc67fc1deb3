/*
 * Reads a script line by line and collects mistakes instead of stopping at the first. Add handles
 * labels and menus, Make decides which command a line is, and Parameters splits the rest of a line
 * for CommandKinds. All of them report a bad line by a FormatException, which Read catches.
 * Targets are checked after the last line, so that jumps may lead forward.
 */
namespace Quillet;

using System.Text.RegularExpressions;

/// <summary>Turns a story's file into commands. One statement a line; empty lines and those that begin with ";" don't count.</summary>
public static partial class ScriptReader
{
    [GeneratedRegex(@"^(?<who>[A-Z]\w*)(?: \((?<face>\w+)\))?: (?<text>.+)$")]
    private static partial Regex Speech();
    /// <summary>
    /// The condition takes as much as it can, so the last " goto " splits the line.
    /// </summary>
    [GeneratedRegex(@"^(?<condition>.+) goto (?<label>\S+)$")]
    private static partial Regex Condition();
    [GeneratedRegex("""(?:(?<name>\w+)=)?(?:"(?<value>[^"]*)"|(?<value>\S+))(?:\s+|$)""")]
    private static partial Regex Part();

    /// <summary>Throws what is wrong with it, with all lines.</summary>
    public static Script Read(string name, string text)
    {
        var script = Read(name, text, out var mistakes);
        return mistakes.Count == 0 ? script : throw new ScriptException(mistakes);
    }

    /// <summary>What can be read, and what can't.</summary>
    public static Script Read(string name, string text, out List<ScriptMistake> mistakes)
    {
        var (commands, labels, found, number) = (new List<Command>(), new Dictionary<string, int>(), new List<ScriptMistake>(), 0);
        foreach (var line in text.Split('\n').Select(l => l.Trim()))
        {
            // Skipped lines count too, so that the numbers match the file.
            number++;
            if (line.Length == 0 || line[0] == ';') continue;
            try
            {
                Add(line, number, commands, labels);
            }
            catch (FormatException error)
            {
                found.Add(new ScriptMistake(name, number, error.Message));
            }
        }
        foreach (var command in commands)
            foreach (var label in command.Targets)
                if (!labels.ContainsKey(label) && !IsFromVariable(label)) found.Add(new ScriptMistake(name, command.Line, $"there is no label '{label}'"));
        mistakes = found;
        return new Script(name, commands, labels);
    }

    /// <summary>
    /// Such a target depends on a variable, so Read can't check it. The braces must enclose the
    /// whole label: "{Next}" counts, "day{N}" doesn't.
    /// </summary>
    internal static bool IsFromVariable(string label) => label is ['{', .., '}'];

    static void Add(string line, int number, List<Command> commands, Dictionary<string, int> labels)
    {
        var (word, rest) = line.IndexOf(' ') is var space and >= 0 ? (line[..space], line[space..].Trim()) : (line, "");
        if (word == "label")
        {
            // A label keeps the index of the command that comes next; behind the last command that
            // is the number of commands.
            if (rest.Length == 0 || !labels.TryAdd(rest, commands.Count)) throw new FormatException(rest.Length == 0 ? "a label needs a name" : $"the label '{rest}' is there twice");
            return;
        }
        var command = Make(line, word, rest);
        command.Line = number;
        // Answers in a row are one menu, unless a label stands between them.
        if (command is Choice choice)
        {
            // With a menu at index 3 the count is 4: a label with the value 4 stands behind the
            // menu and ends it, while one in front of it has 3 and doesn't.
            if (commands is [.., Menu menu] && !labels.ContainsValue(commands.Count)) menu.Add(choice);
            else commands.Add(new Menu(choice));
        }
        else commands.Add(command);
    }

    static Command Make(string line, string word, string rest)
    {
        if (word == "-") return new Say { Text = rest };
        // Matched against the whole line, since a face stands behind the first space, as in "Ann
        // (Happy): Hello". The capital letter keeps lower-case command words out.
        if (Speech().Match(line) is { Success: true } speech)
            return new Say { Who = speech.Groups["who"].Value, Face = speech.Groups["face"] is { Success: true, Value: var face } ? face : "Idle", Text = speech.Groups["text"].Value };
        if (word == "set") return new Set { Assignment = Assignment.Read(rest) };
        if (word == "if")
            return Condition().Match(rest) is { Success: true } match
                ? new If { Condition = Expression.Read(match.Groups["condition"].Value), Label = match.Groups["label"].Value }
                : throw new FormatException("'if' needs a condition and 'goto' with a label");
        return CommandKinds.Make(word, Parameters(word, rest));
    }

    static Dictionary<string, string> Parameters(string word, string rest)
    {
        // A value without a name gets the key "", just like a ParameterAttribute without a name:
        // "Hearts size=2" gives "" = Hearts and size = 2.
        var given = new Dictionary<string, string>();
        for (var at = 0; at < rest.Length;)
        {
            // Match also finds parts further on, so the index is compared lest text be skipped
            // unread.
            if (Part().Match(rest, at) is not { Success: true } part || part.Index != at) throw new FormatException($"'{rest[at..]}' can't be read");
            if (!given.TryAdd(part.Groups["name"].Value, part.Groups["value"].Value))
                throw new FormatException(part.Groups["name"].Length > 0 ? $"'{part.Groups["name"].Value}' is there twice" : $"'{word}' takes one value; one with spaces stands in double quotes");
            // The match includes the whitespace behind it, so the next one begins at a part.
            at += part.Length;
        }
        return given;
    }
}
