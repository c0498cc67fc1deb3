namespace Vantora.Core;

/// <summary>Pages may ask for a link to be opened. Anything but the web would start programs or show local files.</summary>
public static class WebAddress
{
    public static bool IsOne(string? url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) &&
        (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps);
}
