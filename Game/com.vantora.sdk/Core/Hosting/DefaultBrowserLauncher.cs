namespace Vantora.Core;

using System.Diagnostics;

public sealed class DefaultBrowserLauncher : IBrowserLauncher
{
    private static readonly Logger Log = new LoggerProvider("Vantora SDK").GetLogger("BrowserLauncher");

    public void OpenUrl(string? url)
    {
        if (string.IsNullOrWhiteSpace(url)) return;
        if (!WebAddress.IsOne(url))
        {
            Log.Warn("Failed to open URL in browser: only http and https addresses are opened.");
            return;
        }

        try
        {
            using var process = Process.Start(new ProcessStartInfo(url) { UseShellExecute = true });
        }
        catch (Exception error)
        {
            Log.Warn("Failed to open URL in browser: " + error.Message);
        }
    }
}
