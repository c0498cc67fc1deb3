namespace Vantora.Core;

/// <summary>The core's view of the platform's pages.</summary>
public interface IWebViewBridge : IDisposable
{
    /// <summary>The address last asked for.</summary>
    string? Url { get; }

    /// <summary>Whether the native view can be used yet.</summary>
    bool IsNativeHostReady { get; }

    /// <summary>A page posted a message: its path and its arguments.</summary>
    event Action<string, IReadOnlyDictionary<string, string>?> OnMessageReceived;
    event Action OnWebViewOpened;

    /// <summary>The page was closed from the native side.</summary>
    event Action OnWebViewClosed;

    Task OpenUrl(string url);
    Task Close();

    /// <summary>Runs a script in the page; the embed script when it is blank.</summary>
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

    /// <summary>Once per frame.</summary>
    void Update();
}
