/*
 * Splits a statement into a variable's name and an expression, and stores the computed value under
 * that name when it runs.
 */
namespace Quillet;

/// <summary>"Soup = Soup - 1"</summary>
public sealed record Assignment(string Variable, Expression Value)
{
    public static Assignment Read(string text)
    {
        // Only the first equals sign splits: "A = B = 2" stores whether B is 2.
        var equals = text.IndexOf('=');
        var name = equals < 0 ? "" : text[..equals].Trim();
        if (name.Length == 0 || !name.All(c => char.IsLetterOrDigit(c) || c == '_')) throw new FormatException($"'{text}' sets no variable");
        return new Assignment(name, Expression.Read(text[(equals + 1)..]));
    }

    internal void Run(StoryVariables variables) => variables.Set(Variable, Value.ValueWith(variables.Get));
}
