/*
 * Replaces the page view with one that tests drive by hand. The core opens and closes it and hands
 * it embed data, while a test speaks for the page with PageSays and for the player with
 * PlayerCloses. Both raise their events synchronously, so the core's handlers have been called by
 * the time the call returns. Counters and lists keep what the core asked for.
 */
namespace Vantora.Tests.Core;

using Vantora.Core;

/// <summary>The page view, with the test in the player's and the page's place. Like the real one it reports every closing once.</summary>
sealed class FakeWebView : IWebViewBridge
{
    public event Action<string, IReadOnlyDictionary<string, string>?>? OnMessageReceived;
    public event Action? OnWebViewOpened;
    public event Action? OnWebViewClosed;

    public string? Url { get; private set; }
    public bool IsOpen { get; private set; }
    public bool IsNativeHostReady => true;
    public int Opened { get; private set; }
    public int Reloads { get; private set; }
    public List<string> Scripts { get; } = [];

    /// <summary>Makes the next openings fail.</summary>
    public Exception? Trouble { get; set; }

    /// <summary>The statement that a loaded page gets.</summary>
    public string? EmbedScript { get; private set; }

    public Task OpenUrl(string url)
    {
        // A failed opening changes no state and raises no event, and its exception travels in the
        // task instead of being thrown at the call.
        if (Trouble is not null) return Task.FromException(Trouble);
        Url = url;
        IsOpen = true;
        Opened++;
        OnWebViewOpened?.Invoke();
        return Task.CompletedTask;
    }

    public Task Close()
    {
        // Closing a view that is not open raises nothing, which keeps it to one report per
        // opening.
        if (IsOpen) PlayerCloses();
        return Task.CompletedTask;
    }

    public void PlayerCloses()
    {
        // Cleared before the event, so a listener that calls Close in turn does not cause a second
        // report.
        IsOpen = false;
        OnWebViewClosed?.Invoke();
    }

    /// <summary>"path?key=value&key=value"</summary>
    public void PageSays(string message) =>
        OnMessageReceived?.Invoke(message.GetUrlCommandPath(), message.Contains('?') ? message.ParseQueryString().ToStrings() : null);

    public Task<string?> ExecuteJsFunction(string? func)
    {
        // A blank call stands for the embed statement, so the list receives the script from the
        // latest SetEmbedData.
        Scripts.Add(string.IsNullOrWhiteSpace(func) ? EmbedScript! : func);
        return Task.FromResult<string?>("");
    }

    public void SetEmbedData(
        int gameId, string? schema, string? gameAccountId, string? deviceId, string? language, string? accessToken,
        string? refreshToken, bool isSupportAcceleration, string? scriptPattern) =>
        EmbedScript = WebViewEmbedScriptBuilder.Build(
            gameId, schema, gameAccountId, deviceId, language, accessToken, refreshToken, isSupportAcceleration, scriptPattern!);

    /// <summary>
    /// Just counted: nothing is reloaded, and tests compare the number.
    /// </summary>
    public void ScheduleReloadAfterNextLoad() => Reloads++;

    public void SetWebViewSize(float x, float y, float width, float height)
    {
    }

    public void SyncEmbeddedViewportWidthRatio(float viewportWidthRatio)
    {
    }

    public void Update()
    {
    }

    public void Dispose()
    {
    }
}
