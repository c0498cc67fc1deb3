namespace CopperKettle.Workbench;

using System.Diagnostics;

/// <summary>A screen in memory for as long as windows are measured, where the computer has none.</summary>
sealed class OwnScreen : IDisposable
{
    static readonly string[] names = ["DISPLAY", "WAYLAND_DISPLAY"];
    readonly Process? server;

    public string? Name { get; }
    public bool IsThere => Name != null || Array.Exists(names, name => Environment.GetEnvironmentVariable(name) is { Length: > 0 }) || !OperatingSystem.IsLinux();

    public OwnScreen()
    {
        if (IsThere) return;
        try
        {
            server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "1920x1080x24"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            });
            Name = ":" + server!.StandardOutput.ReadLine();
        }
        catch (System.ComponentModel.Win32Exception)
        {
            // Not installed: windows can't be measured here.
        }
    }

    public void Dispose()
    {
        server?.Kill();
        server?.Dispose();
    }
}
