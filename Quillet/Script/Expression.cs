/*
 * Parses a condition or a value once into nested delegates, which can be evaluated again and again
 * as variables change. Cut makes tokens, Level builds the operators with two sides, and Single
 * reads one operand, going back to Level for brackets and "not". Bad syntax throws a
 * FormatException while reading; evaluation converts mixed types instead of refusing them.
 */
namespace Quillet;

using System.Globalization;

/// <summary>
/// What stands behind "if" and "=": numbers, "texts", true and false, + - * /, comparisons, and, or, not, and brackets. An unset
/// variable is 0, "" or false, whatever is asked for.
/// </summary>
public sealed class Expression
{
    delegate object? Value(Func<string, object?> variable);

    /// <summary>
    /// From loosest to tightest, the index being the level: "1 + 2 * 3" is 7 because * is read
    /// deeper. "not" relies on comparisons being at index 2.
    /// </summary>
    static readonly string[][] levels = [["or"], ["and"], ["=", "!=", "<=", ">=", "<", ">"], ["+", "-"], ["*", "/"]];

    readonly Value value;
    Expression(Value value) => this.value = value;

    /// <summary>A float, a string, a bool, or nothing.</summary>
    public object? ValueWith(Func<string, object?> variable) => value(variable);
    public bool IsTrue(Func<string, object?> variable) => ToBool(value(variable));

    public static Expression Read(string text)
    {
        var tokens = Cut(text);
        var at = 0;
        var read = Level(tokens, ref at, 0);
        // Leftover tokens are refused: "1 2" is read up to the 1, then 2 makes no sense.
        return at == tokens.Count ? new Expression(read) : throw new FormatException($"'{tokens[at]}' makes no sense in '{text}'");
    }

    static List<string> Cut(string text)
    {
        List<string> tokens = [];
        for (var at = 0; at < text.Length;)
        {
            var from = at;
            if (char.IsWhiteSpace(text[at]))
            {
                at++;
                continue;
            }
            // Text tokens keep their quotes, so that "or" in quotes isn't taken for the operator.
            if (text[at] == '"')
            {
                // Without a closing quote IndexOf gives -1, so at becomes 0, which a closed text
                // can't give.
                at = text.IndexOf('"', at + 1) + 1;
                if (at == 0) throw new FormatException($"a text doesn't end in '{text}'");
            }
            else if (char.IsLetterOrDigit(text[at]) || text[at] == '_') while (at < text.Length && (char.IsLetterOrDigit(text[at]) || text[at] is '_' or '.')) at++;
            else at += text[at] is '!' or '<' or '>' && at + 1 < text.Length && text[at + 1] == '=' ? 2 : 1;
            tokens.Add(text[from..at]);
        }
        return tokens;
    }

    static Value Level(List<string> tokens, ref int at, int level)
    {
        if (level == levels.Length) return Single(tokens, ref at);
        var left = Level(tokens, ref at, level + 1);
        while (at < tokens.Count && levels[level].Contains(tokens[at]))
        {
            // The delegate needs a copy of left, which is reassigned below; with left itself it
            // would call itself without end. The loop groups from the left: 7 - 2 - 1 is 5 - 1 =
            // 4.
            var (operation, first) = (tokens[at++], left);
            var second = Level(tokens, ref at, level + 1);
            left = v => Join(operation, first(v), () => second(v));
        }
        return left;
    }

    static Value Single(List<string> tokens, ref int at)
    {
        if (at == tokens.Count) throw new FormatException("something is missing at the end");
        var token = tokens[at++];
        switch (token)
        {
            case "not":
                // Level 2 takes in a comparison but no "and": "not A = 1 and B" means (not (A =
                // 1)) and B.
                var negated = Level(tokens, ref at, 2);
                return v => !ToBool(negated(v));
            case "-":
                var number = Single(tokens, ref at);
                return v => -ToNumber(number(v));
            case "(":
                var inner = Level(tokens, ref at, 0);
                return at < tokens.Count && tokens[at++] == ")" ? inner : throw new FormatException("a bracket isn't closed");
            case "true" or "false":
                return _ => token == "true";
        }
        if (token[0] == '"') return _ => token[1..^1];
        if (float.TryParse(token, CultureInfo.InvariantCulture, out var given)) return _ => given;
        return char.IsLetter(token[0]) || token[0] == '_' ? v => v(token) : throw new FormatException($"'{token}' stands where a value should");
    }

    /// <summary>
    /// The right side comes as a function so that "or" can skip it after a true left side, and
    /// "and" after a false one. A plus joins as soon as one side is a text: "Day " + 2 is "Day 2",
    /// while true + 2 is 3.
    /// </summary>
    static object Join(string operation, object? left, Func<object?> right) => operation switch
    {
        "or" => ToBool(left) || ToBool(right()),
        "and" => ToBool(left) && ToBool(right()),
        "=" => AreEqual(left, right()),
        "!=" => !AreEqual(left, right()),
        "<" => ToNumber(left) < ToNumber(right()),
        ">" => ToNumber(left) > ToNumber(right()),
        "<=" => ToNumber(left) <= ToNumber(right()),
        ">=" => ToNumber(left) >= ToNumber(right()),
        "+" when right() is var added => left is string || added is string ? ToText(left) + ToText(added) : ToNumber(left) + ToNumber(added),
        "-" => ToNumber(left) - ToNumber(right()),
        "*" => ToNumber(left) * ToNumber(right()),
        _ => ToNumber(left) / ToNumber(right()),
    };

    /// <summary>
    /// The left side chooses the type, or the right one when the left is unset, so an unset
    /// variable equals 0, "" and false. 1 = "1.0" is true as numbers, but "1.0" = 1 is false as
    /// texts.
    /// </summary>
    static bool AreEqual(object? left, object? right) => (left ?? right) switch
    {
        null => true,
        string => ToText(left) == ToText(right),
        bool => ToBool(left) == ToBool(right),
        _ => ToNumber(left) == ToNumber(right),
    };

    public static string ToText(object? value) => value switch
    {
        bool isTrue => isTrue ? "true" : "false",
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };

    public static float ToNumber(object? value) => value switch
    {
        float number => number,
        bool isTrue => isTrue ? 1 : 0,
        string text when float.TryParse(text, CultureInfo.InvariantCulture, out var number) => number,
        _ => 0,
    };

    /// <summary>
    /// A text is true unless it is empty, so even the texts "false" and "0" are true.
    /// </summary>
    static bool ToBool(object? value) => value switch
    {
        bool isTrue => isTrue,
        string text => text.Length > 0,
        _ => ToNumber(value) != 0,
    };
}
