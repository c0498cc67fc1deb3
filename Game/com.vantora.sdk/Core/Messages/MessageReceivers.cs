namespace Vantora.Core;

/// <summary>One road on which messages reach the core.</summary>
public interface IMessageReceiver : IDisposable
{
    Task ReceiveMessageAsync(string? path, IReadOnlyDictionary<string, string>? args);
}

/// <summary>The platform's pages in the game's own view.</summary>
public sealed class WebViewMessageReceiver : IMessageReceiver
{
    private readonly MessageProcessor _messageProcessor;
    private readonly IWebViewBridge? _webViewBridge;

    public WebViewMessageReceiver(MessageProcessor messageProcessor, IWebViewBridge? webViewBridge)
    {
        _messageProcessor = messageProcessor;
        _webViewBridge = webViewBridge;
        if (webViewBridge is not null) webViewBridge.OnMessageReceived += OnMessage;
    }

    public Task ReceiveMessageAsync(string? path, IReadOnlyDictionary<string, string>? args) =>
        _messageProcessor.HandleReceivedMessageAsync(path, args);

    public void Dispose()
    {
        if (_webViewBridge is not null) _webViewBridge.OnMessageReceived -= OnMessage;
    }

    private void OnMessage(string path, IReadOnlyDictionary<string, string>? args) =>
        _ = _messageProcessor.ObserveHandleReceivedMessageAsync(path, args);
}

/// <summary>Links into the app, from outside it.</summary>
public sealed class DeepLinkMessageReceiver : IMessageReceiver
{
    private readonly MessageProcessor _messageProcessor;
    private readonly IDeepLinkBridge? _deepLinkBridge;

    public DeepLinkMessageReceiver(MessageProcessor messageProcessor, IDeepLinkBridge? deepLinkBridge)
    {
        _messageProcessor = messageProcessor;
        _deepLinkBridge = deepLinkBridge;
        if (deepLinkBridge is not null) deepLinkBridge.OnMessageReceived += OnMessage;
    }

    public Task ReceiveMessageAsync(string? path, IReadOnlyDictionary<string, string>? args) =>
        _messageProcessor.HandleReceivedMessageAsync(path, args);

    public void Dispose()
    {
        if (_deepLinkBridge is not null) _deepLinkBridge.OnMessageReceived -= OnMessage;
    }

    private void OnMessage(string path, IReadOnlyDictionary<string, string>? args) =>
        _ = _messageProcessor.ObserveDeepLinkAsync(path, args);
}

/// <summary>The page around a game that runs in a browser. It sends raw texts.</summary>
public sealed class WebGLMessageReceiver : IMessageReceiver
{
    private readonly MessageProcessor _messageProcessor;
    private readonly IWebPlatformBridge? _webPlatformBridge;

    public WebGLMessageReceiver(MessageProcessor messageProcessor, IWebPlatformBridge? webPlatformBridge)
    {
        _messageProcessor = messageProcessor;
        _webPlatformBridge = webPlatformBridge;
        if (webPlatformBridge is not null) webPlatformBridge.OnMessageReceived += OnMessage;
    }

    public Task ReceiveMessageAsync(string? path, IReadOnlyDictionary<string, string>? args) =>
        _messageProcessor.HandleReceivedMessageAsync(path, args);

    public void Dispose()
    {
        if (_webPlatformBridge is not null) _webPlatformBridge.OnMessageReceived -= OnMessage;
    }

    private void OnMessage(string? raw)
    {
        var message = Read(raw);
        _ = _messageProcessor.ObserveHandleReceivedMessageAsync(message.Path, message.QueryParams);
    }

    /// <summary>JSON and blank texts are no messages of ours; they only show up in the log.</summary>
    private static DeepLinkMessage Read(string? raw) => string.IsNullOrWhiteSpace(raw) || raw.TrimStart().StartsWith('{')
        ? new DeepLinkMessage { Path = "webgl", QueryParams = new() { ["message"] = raw ?? "" } }
        : DeepLinkMessageParser.Parse(raw);
}
