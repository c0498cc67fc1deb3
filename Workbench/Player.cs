namespace CopperKettle.Workbench;

using CopperKettle.Backend;
using CopperKettle.Hosting;
using CopperKettle.Trying;
using Hollix;
using Hollix.Desktop;
using NSQuillet;

/// <summary>The real game on a prepared player, to try a feature without playing up to it. Nothing of it is kept.</summary>
static class Player
{
    /// <param name="download">A connection to try, as <see cref="ContentSimulation.Parse"/> reads it.</param>
    /// <param name="begun">Runs when the first scene stands.</param>
    /// <param name="date">Another day than today: each has its own fair, offers and prices.</param>
    public static int Play(string profile, string? download = null, Action<DesktopWindow>? begun = null, DateTime? date = null)
    {
        var log = Log.Output;
        var player = Profiles.Make(profile, date: date ?? DateTime.UtcNow);
        Log.Output = log;
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        using (var host = new GameHost(new ServerOptions { DataFolder = folder, ContentFolder = GameHost.ContentFolder, Port = 0, Clock = date is { } day ? new GameClock(day) : TimeProvider.System }))
        {
            host.Server.LetIn(player);
            if (download != null) RemoteContent.Simulation = ContentSimulation.Parse(download);
            GameWindow.Play(host, $"{App.ProductName} ({profile})", begun);
        }
        Directory.Delete(folder, recursive: true);
        return 0;
    }

    public static void Tell(string story) => Scenes.Loaded += scene =>
    {
        if (scene.Name == "Main") QuilletController.Instance.After(2, () => QuilletController.Instance.StartStory(story, isCancelable: true));
    };
}
