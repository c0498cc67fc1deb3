namespace Vantora.Core;

/// <summary>The native page view under the bridge.</summary>
public interface IHollixWebView : IDisposable
{
    string? Url { get; }

    /// <summary>Whether the control draws its own page on screen.</summary>
    bool ShowsEmbeddedUserInterface { get; }
    bool IsNativeHostReady { get; }

    /// <summary>The requested page finished loading.</summary>
    event Action OnLoadCompleted;
    event Action<string, IReadOnlyDictionary<string, string>?> OnMessageReceived;
    event Action OnWebViewClosed;

    void OpenUrl(string url);
    void ExecuteJs(string js, Action<string?>? callback);
    void Close();
    void Update();
}

/// <summary>A native view whose place on the screen can be set.</summary>
public interface IWebViewLayoutController
{
    void SetSize(float x, float y, float width, float height);

    /// <summary>The share of the screen's width that the page uses.</summary>
    void SetEmbeddedWidthRatio(float viewportWidthRatio);
}
