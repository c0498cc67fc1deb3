namespace CopperKettle.Workbench;

using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using Hollix.Desktop;

/// <summary>The real game on a prepared player, to try a feature without playing up to it. Nothing of it is kept.</summary>
static class Player
{
    public static int Play(string profile)
    {
        var player = Profiles.Make(profile);
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        using (var host = new GameHost(new ServerOptions { DataFolder = folder, ContentFolder = GameHost.ContentFolder, Port = 0 }))
        using (var window = new DesktopWindow(host.Engine, $"{App.ProductName} ({profile})"))
        {
            host.Server.LetIn(player);
            host.Begin();
            window.Run();
        }
        Directory.Delete(folder, recursive: true);
        return 0;
    }
}
