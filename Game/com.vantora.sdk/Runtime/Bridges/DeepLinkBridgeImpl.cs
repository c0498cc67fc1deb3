/*
 * Turns links into a path and query parameters and raises OnMessageReceived with them. Links come
 * from App.LinkOpened or from a direct call to HandleDeepLinkMessage, and empty ones are dropped
 * before the parser sees them. The constructor subscribes to the engine's event, so Dispose must
 * be called to stop the deliveries.
 */
namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;

/// <summary>Links into the app, for the core.</summary>
public sealed class DeepLinkBridgeImpl : IDeepLinkBridge, IDisposable
{
    readonly Func<string, DeepLinkMessage> _parser;

    public DeepLinkBridgeImpl(Func<string, DeepLinkMessage>? parser = null)
    {
        _parser = parser ?? DeepLinkMessageParser.Parse;
        App.LinkOpened += HandleDeepLinkMessage;
    }

    public event Action<string, IReadOnlyDictionary<string, string>?>? OnMessageReceived;

    public void HandleDeepLinkMessage(string? url)
    {
        if (string.IsNullOrEmpty(url))
            return;
        var message = _parser(url);
        OnMessageReceived?.Invoke(message.Path ?? "", message.QueryParams);
    }

    public void Dispose() => App.LinkOpened -= HandleDeepLinkMessage;
}
