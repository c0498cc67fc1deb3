namespace Vantora.Core;

/// <summary>Whether a page that reports itself loaded is the one that was asked for.</summary>
public static class WebViewNavigationUrlComparer
{
    public static bool MatchesRequestedUrl(string? requestedUrl, string? initUrl)
    {
        if (string.IsNullOrEmpty(initUrl) || initUrl == requestedUrl) return true;
        if (Uri.TryCreate(requestedUrl, UriKind.Absolute, out var requested) && Uri.TryCreate(initUrl, UriKind.Absolute, out var loaded))
            return Comparable(requested) == Comparable(loaded);
        return requestedUrl?.TrimEnd('/') == initUrl.TrimEnd('/');
    }

    private static string Comparable(Uri address)
    {
        var builder = new UriBuilder(address) { Fragment = "", Path = address.AbsolutePath.TrimEnd('/') };
        if (address.IsDefaultPort) builder.Port = -1;
        return builder.Uri.AbsoluteUri;
    }
}
