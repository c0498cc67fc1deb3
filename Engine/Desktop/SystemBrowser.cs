namespace Hollix.Desktop;

using System.Diagnostics;

/// <summary>Opens addresses outside the game. The address is one argument of a program, never part of a command line.</summary>
public static class SystemBrowser
{
    public static void Open(Uri address)
    {
        try
        {
            var start = OperatingSystem.IsWindows()
                ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { ArgumentList = { address.AbsoluteUri } };
            Process.Start(start)?.Dispose();
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or FileNotFoundException)
        {
            Log.Warning($"[SystemBrowser] No browser could be started: {error.Message}");
        }
    }
}
