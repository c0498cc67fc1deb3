namespace Vantora.Runtime;

using System.Text.Json;
using System.Text.RegularExpressions;
using Hollix;
using Vantora.Core;

/// <summary>Turns the reports of the page view into loaded pages, page messages and closings. Each requested page is reported loaded once.</summary>
public sealed partial class AndroidWebViewController : IHollixWebView, IWebViewLayoutController
{
    readonly AndroidWebViewNative _native = new();
    int _loadRequestId;
    int _lastLoadCompletedRequestId;

    public AndroidWebViewController()
    {
        _native.EventReceived += HandleBridgeEvent;
        IsNativeHostReady = _native.Initialize();
        _native.SetDebugLogEnabled(App.IsDevelopment);
    }

    public event Action<string, IReadOnlyDictionary<string, string>?>? OnMessageReceived;
    public event Action? OnLoadCompleted;
    public event Action? OnWebViewClosed;

    public string Url { get; private set; } = "";
    public bool ShowsEmbeddedUserInterface => true;
    public bool IsNativeHostReady { get; private set; }

    public void OpenUrl(string url)
    {
        if (!IsNativeHostReady && !(IsNativeHostReady = _native.Initialize()))
            return;
        _native.SetZoom(1);
        Url = url;
        _loadRequestId++;
        _native.OpenUrl(url);
    }

    public void ExecuteJs(string js, Action<string?>? callback)
    {
        _native.ExecuteJs(js);
        callback?.Invoke("");
    }

    public void Close()
    {
        // What is still on its way to the screen must not count as loaded any more.
        _lastLoadCompletedRequestId = _loadRequestId;
        _native.Close();
        // Told now: later it would be taken for the closing of the next page.
        _native.Update();
    }

    public void Update() => _native.Update();

    /// <summary>The page view places itself; it only needs to know its share of the width.</summary>
    public void SetSize(float x, float y, float width, float height)
    {
    }

    public void SetEmbeddedWidthRatio(float viewportWidthRatio)
    {
        try
        {
            _native.SetEmbeddedWidthRatio(viewportWidthRatio);
        }
        catch (Exception error)
        {
            Log.Warning($"[VANTORA SDK] [AndroidWebViewController] SetEmbeddedWidthRatio warning: {error.Message}");
        }
    }

    public void Dispose()
    {
        _native.EventReceived -= HandleBridgeEvent;
        _native.Dispose();
        IsNativeHostReady = false;
    }

    void HandleBridgeEvent(string payload)
    {
        var report = ParsePayload(payload);
        switch (report.GetValueOrDefault("event"))
        {
            case "init":
                CompleteInitGate(report.GetValueOrDefault("url"));
                break;
            case "message" when report.TryGetValue("data", out var data):
                HandleMessage(NormalizeIncomingMessage(data));
                break;
            case "closed":
                OnWebViewClosed?.Invoke();
                break;
            case "error":
                Log.Warning($"[VANTORA SDK] [AndroidWebViewController] error payload={WithoutTokens(payload)}");
                break;
            case "diagnostics":
                Log.Info($"[VANTORA SDK] [AndroidWebViewController] diagnostics payload={WithoutTokens(payload)}");
                break;
        }
    }

    void HandleMessage(string message)
    {
        var path = message.GetUrlCommandPath();
        var arguments = message.ParseQueryString().ToStrings();
        if (path.Equals("init", StringComparison.OrdinalIgnoreCase))
            CompleteInitGate(arguments.GetValueOrDefault("url"));
        OnMessageReceived?.Invoke(path, arguments);
    }

    void CompleteInitGate(string? initUrl)
    {
        if (_lastLoadCompletedRequestId == _loadRequestId || !WebViewNavigationUrlComparer.MatchesRequestedUrl(Url, initUrl))
            return;
        _lastLoadCompletedRequestId = _loadRequestId;
        OnLoadCompleted?.Invoke();
    }

    static Dictionary<string, string> ParsePayload(string payload)
    {
        var items = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var item in payload.Split('&'))
        {
            var split = item.IndexOf('=');
            if (split > 0)
                items[Uri.UnescapeDataString(item[..split])] = Uri.UnescapeDataString(item[(split + 1)..]);
        }
        return items;
    }

    /// <summary>Pages may wrap their text in a JSON object.</summary>
    static string NormalizeIncomingMessage(string rawMessage)
    {
        if (string.IsNullOrWhiteSpace(rawMessage))
            return "";
        try
        {
            var envelope = Json.Read<IncomingMessageEnvelope>(rawMessage);
            if (!string.IsNullOrEmpty(envelope?.message))
                return envelope.message;
            if (!string.IsNullOrEmpty(envelope?.data))
                return envelope.data;
        }
        catch (JsonException)
        {
        }
        return rawMessage;
    }

    static string WithoutTokens(string payload) => Tokens().Replace(Uri.UnescapeDataString(payload), "$1***");

    [GeneratedRegex("""((?:access|refresh)Token"?[=:]"?)[^&"]*""", RegexOptions.IgnoreCase)]
    private static partial Regex Tokens();

    sealed class IncomingMessageEnvelope
    {
        public string? message;
        public string? data;
    }
}
