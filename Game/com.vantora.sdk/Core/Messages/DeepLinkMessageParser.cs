namespace Vantora.Core;

/// <summary>A link's host and path name the message, its query the arguments. Works on plain text: links need not be valid addresses.</summary>
public static class DeepLinkMessageParser
{
    public static DeepLinkMessage Parse(string? url)
    {
        if (string.IsNullOrWhiteSpace(url)) throw new ArgumentException("Deep link URL is empty.", nameof(url));
        var questionMark = url.IndexOf('?');
        return new DeepLinkMessage
        {
            Path = ExtractPath(url, questionMark),
            QueryParams = questionMark < 0 ? null : ParseQuery(url[(questionMark + 1)..]),
        };
    }

    public static string ExtractPath(string url, int questionMarkIndex)
    {
        var end = questionMarkIndex < 0 ? url.Length : questionMarkIndex;
        var slashes = url.AsSpan(0, end).IndexOf("//");
        return url[(slashes < 0 ? 0 : slashes + 2)..end].Trim('/').ToLowerInvariant();
    }

    private static Dictionary<string, string> ParseQuery(string query)
    {
        var arguments = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var item in query.Split('&'))
        {
            if (item.Split('=') is [var key, var value]) arguments[key] = Uri.UnescapeDataString(value);
        }
        return arguments;
    }
}
