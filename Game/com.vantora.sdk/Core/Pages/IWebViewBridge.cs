namespace Vantora.Core;

/// The core's view of the platform's pages.
public interface IWebViewBridge : IDisposable
{
    /// The address last asked for.
    string? Url { get; }

    /// Whether the native view can be used yet.
    bool IsNativeHostReady { get; }

    /// A page posted a message: its path and its arguments.
    event Action<string, IReadOnlyDictionary<string, string>?> OnMessageReceived;
    event Action OnWebViewOpened;

    /// The page was closed from the native side.
    event Action OnWebViewClosed;

    Task OpenUrl(string url);
    Task Close();

    /// Runs a script in the page; the embed script when it is blank.
    Task<string?> ExecuteJsFunction(string? func);
    void SetWebViewSize(float x, float y, float width, float height);
    void SyncEmbeddedViewportWidthRatio(float viewportWidthRatio);
    void SetEmbedData(
        int gameId,
        string? schema,
        string? gameAccountId,
        string? deviceId,
        string? language,
        string? accessToken,
        string? refreshToken,
        bool isSupportAcceleration,
        string? scriptPattern);
    void ScheduleReloadAfterNextLoad();

    /// Once per frame.
    void Update();
}
