using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using Hollix.Desktop;
using Vantora.Interop;

var dataFolder = DataFolder.Default();
// The system starts the game anew for every link into it; a running one takes it.
if (DesktopDeepLinks.HandOver(args, dataFolder)) return 0;
try
{
    using var host = new GameHost(new ServerOptions { DataFolder = dataFolder, ContentFolder = GameHost.ContentFolder });
    using var window = new DesktopWindow(host.Engine, App.ProductName) { MayClose = () => GameHost.IsSaved };
    App.Browser = SystemBrowser.Open;
    FrameTime.Source = SystemClock.SinceStart;
    // For checks and measurements: when the first picture was there, and how it was drawn.
    if (args.Contains("--report")) window.Shown += Report;
    host.Begin();
    window.Run();
    return 0;

    void Report()
    {
        window.Shown -= Report;
        Console.WriteLine($"shown after {(DateTime.Now - System.Diagnostics.Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms with {window.Drawing}");
    }
}
catch (NoDisplayException error)
{
    Console.Error.WriteLine($"Copper Kettle needs a screen to open its window on: {error.Message}");
    return 1;
}
