/*
 * Answers only openUrl, handing its second argument to App.OpenUrl and ignoring the first; any
 * other call throws a JavaException.
 */
namespace Vantora.Interop;

using Hollix;

/// <summary>Opens links in the player's own browser.</summary>
public sealed class DesktopBrowser : IJavaStandIn
{
    public object? Call(string method, object?[] args) => (method, args) switch
    {
        ("openUrl", [_, string url]) => App.OpenUrl(url),
        _ => throw new JavaException($"The browser launcher has no '{method}'."),
    };
}
