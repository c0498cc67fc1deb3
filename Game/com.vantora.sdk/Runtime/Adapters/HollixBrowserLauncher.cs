namespace Vantora.Runtime;

using Hollix;
using Vantora.Core;
using Vantora.Interop;

/// <summary>Opens links outside the game: in the device's own browser window where there is one, else through the system.</summary>
public sealed class HollixBrowserLauncher : IBrowserLauncher
{
    public const string ANDROID_BROWSER_LAUNCHER_CLASS = "com.vantora.sdk.browser.CustomTabsBrowserLauncher";

    public void OpenUrl(string? url)
    {
        if (!WebAddress.IsOne(url))
            Log.Warning("[VANTORA SDK] A link was not opened: only http and https addresses are.");
        else if (!TryOpenAndroidCustomTab(url!))
            App.OpenUrl(url!);
    }

    static bool TryOpenAndroidCustomTab(string url)
    {
        try
        {
            using var activity = JavaRuntime.CurrentActivity();
            new JavaClass(ANDROID_BROWSER_LAUNCHER_CLASS).CallStatic("openUrl", activity, url);
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"[VANTORA SDK] The link could not be opened in Custom Tabs; the system opens it instead. {error.Message}");
            return false;
        }
    }
}
