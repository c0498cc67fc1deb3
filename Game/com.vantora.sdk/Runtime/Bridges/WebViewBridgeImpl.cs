/*
 * Wraps one web view for the core: it opens and closes pages, runs scripts in them and passes on
 * their messages. SetEmbedData prepares a script with the player's data, and HandleLoadCompleted
 * runs it after each page load, so it must be set before the page finishes loading.
 * ScheduleReloadAfterNextLoad makes the next such load happen twice. The bridge owns the view,
 * also one that was passed in, and Dispose ends both.
 */
namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;

/// <summary>
/// The platform's pages as the core sees them. Every page is told who plays as soon as it has loaded.
/// </summary>
public sealed class WebViewBridgeImpl : IWebViewBridge
{
    /// <summary>
    /// The steps of a scheduled double load: ScheduleReloadAfterNextLoad sets the first, the first
    /// injected load moves to the second, and the load after it returns to None.
    /// </summary>
    enum FirstOpenReloadPhase
    {
        None,
        /// <summary>The first page after a silent login learns of the player only while it loads, so it is loaded twice.</summary>
        AfterFirstLoadInjectThenReload,
        AfterSecondLoadInject,
    }

    readonly Func<bool> _isLogin;
    readonly float _webViewLoggedInWidthRatio;
    IHollixWebView? _webView;
    FirstOpenReloadPhase _firstOpenReloadPhase;
    string? _script;

    public WebViewBridgeImpl(Func<bool> isLogin, float webViewLoggedInWidthRatio, IHollixWebView? hollixWebView = null)
    {
        ArgumentNullException.ThrowIfNull(isLogin);
        _isLogin = isLogin;
        _webViewLoggedInWidthRatio = webViewLoggedInWidthRatio;
        _webView = hollixWebView ?? new AndroidWebViewController();
        // Checked before any event is connected. SetWebViewSize and SyncEmbeddedViewportWidthRatio
        // quietly do nothing for a view without layout control, so an embedded one would otherwise
        // ignore its size unnoticed.
        if (_webView is { ShowsEmbeddedUserInterface: true } and not IWebViewLayoutController)
            throw new InvalidOperationException(
                $"[VANTORA SDK] {_webView.GetType().Name} sets ShowsEmbeddedUserInterface=true but does not implement IWebViewLayoutController.");
        _webView.OnLoadCompleted += HandleLoadCompleted;
        _webView.OnMessageReceived += HandleMessageReceived;
        _webView.OnWebViewClosed += HandleWebViewClosed;
    }

    public event Action<string, IReadOnlyDictionary<string, string>?>? OnMessageReceived;
    public event Action? OnWebViewOpened;
    public event Action? OnWebViewClosed;

    public string? Url => _webView?.Url;
    /// <summary>
    /// After Dispose there is no view left to wait for, so this reports true.
    /// </summary>
    public bool IsNativeHostReady => _webView?.IsNativeHostReady ?? true;

    public Task OpenUrl(string url)
    {
        if (_webView is not { } webView)
            return Task.FromException(Disposed());
        // Asked anew at each opening, because the player may have logged in or out since the last
        // one. Without a login the page gets the whole width, a ratio of 1.
        SyncEmbeddedViewportWidthRatio(_isLogin() ? _webViewLoggedInWidthRatio : 1);
        // Only embedded views announce the opening, and they do so before the page starts to load.
        if (webView.ShowsEmbeddedUserInterface)
            OnWebViewOpened?.Invoke();
        webView.OpenUrl(url);
        return Task.CompletedTask;
    }

    public Task Close()
    {
        // Cancels a scheduled second load, which would otherwise open the page again after it was
        // closed.
        _firstOpenReloadPhase = FirstOpenReloadPhase.None;
        if (_webView is not { } webView)
            return Task.FromException(Disposed());
        webView.Close();
        return Task.CompletedTask;
    }

    public async Task<string?> ExecuteJsFunction(string? func)
    {
        if (_webView is not { } webView)
            return "";
        var answer = new TaskCompletionSource<string?>();
        // A blank function means the stored embed script. The view must answer exactly once:
        // without an answer the caller waits forever, and a second SetResult would throw.
        webView.ExecuteJs((string.IsNullOrWhiteSpace(func) ? _script : func) ?? "", answer.SetResult);
        return await answer.Task;
    }

    public void SetWebViewSize(float x, float y, float width, float height) =>
        (_webView as IWebViewLayoutController)?.SetSize(x, y, width, height);

    public void SyncEmbeddedViewportWidthRatio(float viewportWidthRatio) =>
        (_webView as IWebViewLayoutController)?.SetEmbeddedWidthRatio(viewportWidthRatio);

    /// <summary>
    /// Only stores the script. A page that is already open learns of new data at its next load, or
    /// when ExecuteJsFunction is called with a blank function.
    /// </summary>
    public void SetEmbedData(
        int gameId, string? schema, string? gameAccountId, string? deviceId, string? language, string? accessToken,
        string? refreshToken, bool isSupportAcceleration, string? scriptPattern) =>
        _script = WebViewEmbedScriptBuilder.Build(
            gameId, schema, gameAccountId, deviceId, language, accessToken, refreshToken, isSupportAcceleration, scriptPattern ?? "");

    public void ScheduleReloadAfterNextLoad() => _firstOpenReloadPhase = FirstOpenReloadPhase.AfterFirstLoadInjectThenReload;

    public void Update() => _webView?.Update();

    public void Dispose()
    {
        _firstOpenReloadPhase = FirstOpenReloadPhase.None;
        if (_webView is not { } webView)
            return;
        // Cleared first, so a second Dispose returns early and later calls find no view.
        _webView = null;
        webView.OnLoadCompleted -= HandleLoadCompleted;
        webView.OnMessageReceived -= HandleMessageReceived;
        webView.OnWebViewClosed -= HandleWebViewClosed;
        webView.Dispose();
    }

    static ObjectDisposedException Disposed() =>
        new(nameof(WebViewBridgeImpl), "[VANTORA SDK] Cannot open URL: WebView bridge is disposed.");

    /// <summary>
    /// An event handler that nobody can await, so an exception after the first await doesn't reach
    /// whoever raised the event.
    /// </summary>
    async void HandleLoadCompleted()
    {
        // Returns before the phase is touched: a scheduled reload stays pending until a page loads
        // with a script.
        if (string.IsNullOrWhiteSpace(_script))
        {
            Log.Warning("[VANTORA SDK] WebViewBridgeImpl load completed without embed script.");
            return;
        }
        Log.Info("[VANTORA SDK] WebViewBridgeImpl page init completed; injecting embed script.");
        // Read before the await, since the view may be disposed or show another address by the
        // time the script has answered.
        var url = _webView?.Url;
        await ExecuteJsFunction("");
        // The phase is checked only after the script has run, so a Close or Dispose in the
        // meantime prevents the reload. In a scheduled run the first load injects and opens the
        // same address again; the second load injects, takes the other branch and ends at None.
        if (_firstOpenReloadPhase == FirstOpenReloadPhase.AfterFirstLoadInjectThenReload && _webView is { } webView)
        {
            _firstOpenReloadPhase = FirstOpenReloadPhase.AfterSecondLoadInject;
            webView.OpenUrl(url ?? "");
        }
        else
        {
            _firstOpenReloadPhase = FirstOpenReloadPhase.None;
        }
    }

    /// <summary>The arguments may be a login: the log gets their names only.</summary>
    void HandleMessageReceived(string path, IReadOnlyDictionary<string, string>? msg)
    {
        Log.Info($"WebViewBridgeImpl.OnMessageReceived: path={path}, msg={string.Join(", ", msg?.Keys ?? [])}");
        OnMessageReceived?.Invoke(path, msg);
    }

    void HandleWebViewClosed() => OnWebViewClosed?.Invoke();
}
