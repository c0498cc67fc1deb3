using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using Hollix.Desktop;

try
{
    using var host = new GameHost(new ServerOptions { DataFolder = DataFolder.Default(), ContentFolder = GameHost.ContentFolder });
    using var window = new DesktopWindow(host.Engine, App.ProductName) { MayClose = () => GameHost.IsSaved };
    App.Browser = SystemBrowser.Open;
    FrameTime.Source = SystemClock.SinceStart;
    host.Begin();
    window.Run();
    return 0;
}
catch (NoDisplayException error)
{
    Console.Error.WriteLine($"Copper Kettle needs a screen to open its window on: {error.Message}");
    return 1;
}
