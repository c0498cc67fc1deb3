using System.Diagnostics;
using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using Hollix.Desktop;
using NSCopperKettle.Start;
using Vantora.Interop;

StartMemory.Use();
var dataFolder = DataFolder.Default();
try
{
    DataFolder.Create(dataFolder);
    // The system starts the game anew for every link into it; a running one takes it.
    if (DesktopDeepLinks.HandOver(args, dataFolder)) return 0;
    GameLog.Keep(dataFolder);
    using var host = new GameHost(new ServerOptions { DataFolder = dataFolder, ContentFolder = GameHost.ContentFolder });
    // For checks: when the first picture was there, and how it was drawn.
    GameWindow.Play(host, App.ProductName, args.Contains("--report") ? window => window.Shown += () => Report(window) : null);
    return 0;
}
catch (NoDisplayException error)
{
    GameLog.Tell($"Copper Kettle needs a screen to open its window on: {error.Message}");
    return 1;
}
catch (Exception error)
{
    // Mostly a full disk, or a folder that belongs to somebody else.
    Log.Exception("[Play]", error);
    var title = GameStart.FirstText(GameHost.ContentFolder, "Can't start");
    var words = DataFolder.IsFull(error) ? "DiskFullInfo" : DataFolder.IsInUse(error) ? "ShopInUse" : "StartFailed";
    var text = GameStart.FirstText(GameHost.ContentFolder, words, error.Message, dataFolder);
    GameLog.Tell($"{title}: {text}");
    // On a desktop nobody sees the terminal.
    MessageBox.Show(title, text);
    return 1;
}

static void Report(DesktopWindow window)
{
    if (window.Pictures > 1) return;
    var time = DateTime.Now - Process.GetCurrentProcess().StartTime;
    Console.WriteLine($"shown after {time.TotalMilliseconds:0} ms with {window.Drawing}");
}
