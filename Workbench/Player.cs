namespace CopperKettle.Workbench;

using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using Hollix.Desktop;

/// <summary>The real game on a prepared player, to try a feature without playing up to it. Nothing of it is kept.</summary>
static class Player
{
    /// <param name="download">A connection to try, as <see cref="ContentSimulation.Parse"/> reads it.</param>
    public static int Play(string profile, string? download = null)
    {
        var player = Profiles.Make(profile);
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        using (var host = new GameHost(new ServerOptions { DataFolder = folder, ContentFolder = GameHost.ContentFolder, Port = 0 }))
        using (var window = new DesktopWindow(host.Engine, $"{App.ProductName} ({profile})"))
        {
            host.Server.LetIn(player);
            host.Begin();
            if (download != null) RemoteContent.Simulation = ContentSimulation.Parse(download);
            window.Run();
        }
        Directory.Delete(folder, recursive: true);
        return 0;
    }
}
