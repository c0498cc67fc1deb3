namespace Vantora.Core;

using System.Net;

/// <summary>Reads the messages that pages send as text: "path?key=value&key=value".</summary>
public static class StringUrlExtensions
{
    public static Dictionary<string, object?> ParseQueryString(this string? input)
    {
        var arguments = new Dictionary<string, object?>(StringComparer.Ordinal);
        if (string.IsNullOrWhiteSpace(input)) return arguments;

        foreach (var item in input[(input.IndexOf('?') + 1)..].Split('&', StringSplitOptions.RemoveEmptyEntries))
        {
            var split = item.IndexOf('=');
            if (split > 0) arguments[WebUtility.UrlDecode(item[..split])] = WebUtility.UrlDecode(item[(split + 1)..]);
            else arguments[WebUtility.UrlDecode(item)] = "";
        }

        return arguments;
    }

    public static string GetUrlCommandPath(this string? url)
    {
        if (string.IsNullOrWhiteSpace(url)) return "";

        // An address among the arguments is no scheme of the message itself.
        var hasScheme = url.Split('?')[0].Contains("://");
        return Uri.TryCreate(hasScheme ? url : "internal://" + url, UriKind.Absolute, out var message) ? message.Host : "";
    }

    public static Dictionary<string, string> ToStrings(this IEnumerable<KeyValuePair<string, object?>>? source)
    {
        var texts = new Dictionary<string, string>(StringComparer.Ordinal);
        foreach (var (key, value) in source ?? [])
        {
            if (key is not null) texts[key] = value?.ToString() ?? "";
        }

        return texts;
    }
}
