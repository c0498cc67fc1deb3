namespace Vantora.Interop;

using Vantora.Analytics;
using Vantora.FloatingButton;
using Vantora.Pages;
using Vantora.Runtime;

/// <summary>All Java classes that a desktop stands in for. The host calls this before it makes the SDK.</summary>
public static class DesktopJava
{
    /// <param name="taken">Where the account button can't dock.</param>
    public static void Register(string dataFolder, Func<SafeAreaInsets>? taken = null)
    {
        JavaRuntime.Register(JavaRuntime.PlayerClassName, new DesktopPlayer(taken));
        JavaRuntime.Register(DesktopTelemetryBridge.ClassName, new DesktopTelemetryBridge(Path.Combine(dataFolder, "telemetry.json")));
        JavaRuntime.Register(AndroidWebViewNative.BRIDGE_CLASS, new DesktopWebView());
        JavaRuntime.Register(HollixBrowserLauncher.ANDROID_BROWSER_LAUNCHER_CLASS, new DesktopBrowser());
        JavaRuntime.Register(DeepLinkReceiver.StoreClass, new DesktopDeepLinks(DesktopDeepLinks.FolderIn(dataFolder)));
    }
}
