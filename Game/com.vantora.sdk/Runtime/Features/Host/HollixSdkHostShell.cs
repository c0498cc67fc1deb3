/*
 * Owns the view binder for its whole life and the web view, network and deep link bridges for one
 * start of the SDK. CreateBridges may run again: it drops the old set, builds a new one from the
 * options and ties the new web view bridge to the binder. Update then drives both each frame, and
 * Dispose ends them.
 */
namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;

/// <summary>What the engine lends to the core, and the views around it. Lives as long as its manager.</summary>
public sealed class HollixSdkHostShell : IDisposable
{
    float _webViewLoggedInWidthRatio = 0.75f;

    public HollixSdkHostShell(Component owner, Action onFloatingButtonClicked, Action closeEmbeddedWebView)
    {
        ArgumentNullException.ThrowIfNull(owner);
        ViewBinder = new HollixSdkViewBinder(owner, onFloatingButtonClicked, closeEmbeddedWebView);
    }

    public HollixSdkViewBinder ViewBinder { get; }
    public IWebViewBridge? WebViewBridge { get; private set; }
    public DeepLinkBridgeImpl? DeepLinkBridge { get; private set; }
    public INetworkRequestBridge? NetworkRequestBridge { get; private set; }

    /// <summary>A second start of the SDK keeps nothing of the first.</summary>
    public void CreateBridges(HollixHostLogicOptions options, Func<bool> isLogin)
    {
        ReleaseBridges();
        _webViewLoggedInWidthRatio = options.WebViewLoggedInWidthRatio;
        WebViewBridge = new WebViewBridgeImpl(isLogin, _webViewLoggedInWidthRatio);
        // The binder outlives the bridges, so it is moved here from the previous web view bridge
        // to the new one.
        ViewBinder.BindWebViewChrome(WebViewBridge);
        NetworkRequestBridge = new NetworkRequestBridgeImpl(options.NetworkRequestUrlBuilder, options.NetworkRequestHeadersBuilder);
        DeepLinkBridge = new DeepLinkBridgeImpl(options.DeepLinkParser);
    }

    /// <summary>Once a frame.</summary>
    public void Update(bool isInitialized, bool isLoggedIn)
    {
        WebViewBridge?.Update();
        ViewBinder.Sync(isLoggedIn);
        // The embedded page takes the configured share of the width when logged in, 0.75 unless
        // the options say otherwise, and the full width before login.
        if (isInitialized)
            WebViewBridge?.SyncEmbeddedViewportWidthRatio(isLoggedIn ? _webViewLoggedInWidthRatio : 1);
    }

    public void Dispose()
    {
        // The binder goes first, so that it lets go of the web view bridge's events before that
        // bridge is disposed.
        ViewBinder.Dispose();
        ReleaseBridges();
    }

    void ReleaseBridges()
    {
        // The receiver is unbound before its bridge is disposed, so it holds no disposed bridge.
        DeepLinkReceiver.Bind(null);
        DeepLinkBridge?.Dispose();
        WebViewBridge?.Dispose();
        (WebViewBridge, DeepLinkBridge, NetworkRequestBridge) = (null, null, null);
    }
}
