/*
 * Reads the player's state out of a script without running it: the quoted texts are picked out by
 * pattern, freed of their escapes and assigned by position. The result goes back to the platform
 * with each page action.
 */
namespace Vantora.Pages;

using System.Text.RegularExpressions;

/// <summary>What a page knows of its player. The SDK tells it with one statement of script.</summary>
public sealed partial class PageState
{
    public string gameId = "";
    public string schema = "";
    public string gameAccountId = "";
    public string deviceId = "";
    public string language = "";
    public string accessToken = "";
    public string refreshToken = "";
    public string accelerometer = "";

    /// <summary>None when the script says something else.</summary>
    public static PageState? Read(string script)
    {
        if (!script.TrimStart().StartsWith("gameSDK.setState(", StringComparison.Ordinal))
            return null;
        // Only the order tells the values apart, so it must match the script's. Fewer than eight
        // give null; further ones are ignored.
        var values = QuotedText().Matches(script).Select(match => Plain(match.Groups[1].Value)).ToArray();
        return values.Length < 8 ? null : new PageState
        {
            gameId = values[0],
            schema = values[1],
            gameAccountId = values[2],
            deviceId = values[3],
            language = values[4],
            accessToken = values[5],
            refreshToken = values[6],
            accelerometer = values[7],
        };
    }

    static string Plain(string quoted) => Escape().Replace(quoted, match => match.Value switch
    {
        "\\r" => "\r",
        "\\n" => "\n",
        { Length: 6 } code => ((char)Convert.ToInt32(code[2..], 16)).ToString(),
        var character => character[1..],
    });

    /// <summary>
    /// A backslash takes the next character with it, so 'it\'s' is one text and doesn't end at the
    /// inner quote.
    /// </summary>
    [GeneratedRegex("""'((?:[^'\\]|\\.)*)'""")]
    private static partial Regex QuotedText();

    [GeneratedRegex("""\\(?:u[0-9a-fA-F]{4}|.)""")]
    private static partial Regex Escape();
}
