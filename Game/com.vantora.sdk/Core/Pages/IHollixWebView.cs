namespace Vantora.Core;

/// The native page view under the bridge.
public interface IHollixWebView : IDisposable
{
    string? Url { get; }

    /// Whether the control draws its own page on screen.
    bool ShowsEmbeddedUserInterface { get; }
    bool IsNativeHostReady { get; }

    /// The requested page finished loading.
    event Action OnLoadCompleted;
    event Action<string, IReadOnlyDictionary<string, string>?> OnMessageReceived;
    event Action OnWebViewClosed;

    void OpenUrl(string url);
    void ExecuteJs(string js, Action<string?>? callback);
    void Close();
    void Update();
}

/// A native view whose place on the screen can be set.
public interface IWebViewLayoutController
{
    void SetSize(float x, float y, float width, float height);

    /// The share of the screen's width that the page uses.
    void SetEmbeddedWidthRatio(float viewportWidthRatio);
}
