namespace CopperKettle.Hosting;

using System.Net;
using CopperKettle.Backend;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Start;
using NSLoading.View;
using NSServer;
using NSVantora;
using NSVantora.Model;
using Vantora.Core;
using Vantora.Interop;
using Vantora.Pages;
using Vantora.Runtime;

/// <summary>
/// The whole game: the engine, the game on it, and the local server that stands in for backend and platform. It has no window;
/// whoever starts it gives it one, or steps it by hand.
/// </summary>
public sealed class GameHost : IDisposable
{
    readonly ServerOptions options;
    Task<LocalServer>? starting;
    Task reading = Task.CompletedTask;
    Task<string> knowing = Task.FromResult("");

    public Engine Engine { get; } = new();
    public TimeProvider Clock => options.Clock;

    public LocalServer Server
    {
        get
        {
            Prepare();
            return starting!.GetAwaiter().GetResult();
        }
    }

    public GameHost(ServerOptions options)
    {
        this.options = options;
        // All that it asks is on this computer, where a company's proxy finds nobody.
        HttpClient.DefaultProxy = new WebProxy();
        ServerLog.Write = Log.Warning;
        App.DataFolder = options.DataFolder;
        App.ContentFolder = options.ContentFolder;
        App.Version = options.ApplicationVersion;
        if (App.CacheFolder.Length == 0) App.CacheFolder = CacheFolder();
    }

    /// <summary>Begins all that takes time, beside the caller.</summary>
    internal void Prepare()
    {
        if (starting != null) return;
        starting = Task.Run(() => LocalServer.Start(options));
        _ = Task.Run(Fonts.Prepare);
        reading = Task.Run(GameStart.LoadContent);
        reading.ContinueWith(_ => GameStart.PrepareLogin(), TaskContinuationOptions.OnlyOnRanToCompletion);
        knowing = Task.Run(DeviceId);
        starting.ContinueWith(server => Web.Approach($"{server.Result.Address}StreamingAssets/{NSServer.Server.RepositoryData}"), TaskContinuationOptions.OnlyOnRanToCompletion);
    }

    /// <summary>What can be made again at any time, shared by all players of this computer's user.</summary>
    internal static string CacheFolder()
    {
        var configured = Environment.GetEnvironmentVariable("XDG_CACHE_HOME");
        if (Path.IsPathRooted(configured)) return Path.Combine(configured, "copper-kettle");
        return OperatingSystem.IsLinux()
            ? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache", "copper-kettle")
            : Path.Combine(DataFolder.Default(), "Cache");
    }

    /// <summary>Where the program was built; none for one that was given away.</summary>
    public static string? ProjectFolder { get; } = FindProject();

    /// <summary>Beside the program; for one that was built in the project the project's own, so that a changed text is there at the next start.</summary>
    public static string ContentFolder { get; } = Path.Combine(ProjectFolder ?? AppContext.BaseDirectory, "Content");

    static string? FindProject()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "CopperKettle.slnx"))) return at.FullName;
        return null;
    }

    /// <summary>Builds the scene "Loading"; from here on the game runs with every step of the engine.</summary>
    public void Begin()
    {
        Prepare();
        reading.GetAwaiter().GetResult();
        Connect(Server);
        Follow(Server);
        DesktopJava.Register(App.DataFolder, () => AccountButton.Taken);
        App.DeviceId = knowing.GetAwaiter().GetResult();
        TellDamage();
        Engine.AfterFirstScene.Add(DeepLinkReceiver.Initialize);
        GameStart.Begin(Engine);
    }

    /// <summary>The pictures of the first screen are made while the rest starts.</summary>
    internal void PrepareFirstScreen() => reading.ContinueWith(_ => GameStart.PrepareFirstScreen(), TaskContinuationOptions.OnlyOnRanToCompletion);

    /// <summary>
    /// Names this installation; guests are known by it. Nothing of the computer is in it. When it is lost, or another computer's, the server
    /// still knows whose shop is here. Two windows that are opened at once on the first day have to be the same guest.
    /// </summary>
    string DeviceId()
    {
        const string key = "DeviceId";
        var known = Preferences.Get(key);
        if (known.Length == 0 || Server.IsOwn) Preferences.Set(key, Server.GuestDevice(known) ?? (known.Length > 0 ? known : Server.Settings.FirstDevice));
        return Preferences.Get(key);
    }

    void TellDamage()
    {
        DamageInfo.News.Clear();
        foreach (var file in Server.Damaged) Tell(file);
        if (Preferences.KeptAs is { } preferences) Tell(new(preferences, preferences));
        // A login that was kept is one to a shop.
        if (Server.IsNew && Preferences.Get(TokenService.PREF_ACCESS_TOKEN).Length > 0) DamageInfo.News.Add(("ShopMissing", App.DataFolder));
    }

    void Tell(DamagedFile file)
    {
        DamageInfo.News.Add(file switch
        {
            { SavedAt: { } time } => ("ShopRescued", time),
            { IsShop: true } => ("ShopLost", ""),
            _ => ("SettingsRenewed", Server.LastPlayer() ?? ""),
        });
        if (file.KeptAs != null) DamageInfo.News.Add(("DamagedFileKept", file.KeptAs));
    }

    static void Connect(LocalServer server)
    {
        ServerAddresses.Base = server.Address.ToString();
        Cryptography.SetKey(server.Settings.CipherKey);
        VantoraConfig.OrvelAppKey = server.Settings.TelemetryKey;
        VantoraConfig.MandatoryUpdateUrl = $"{server.Address}update";
        var platform = EndpointSettings.At(server.Address.ToString());
        platform.IsCertain = true;
        SdkSettings.Complete = options => options with { EndpointSettings = platform, OrvelEndpoint = $"{server.Address}api/trace/request" };
    }

    /// <summary>A second window uses the first one's server. When that has ended, its own may stand at another address.</summary>
    static void Follow(LocalServer server)
    {
        var known = server.Address;
        Web.Route = async (address, cancel) =>
        {
            if (address.Authority != known.Authority) return address;
            var now = await server.Reach(cancel);
            return now == known ? address : new UriBuilder(address) { Port = now.Port }.Uri;
        };
    }

    /// <summary>Nothing is on its way that a closing game would lose.</summary>
    public static bool IsSaved => NSServer.Server.Instance is not { SavesInFlight: > 0 };

    /// <summary>The player wants to go, but the last moments could not be saved: the game asks what to do.</summary>
    public static bool AsksToStay()
    {
        // On the way into the shop there is nothing to lose yet.
        if (!SceneController.Instance.IsMain || !NSServer.Server.Instance.HasUnsavedProgress) return false;
        // A page of the platform would lie over the question.
        Scenes.Find<PageView>()?.Press("close");
        UIController.Instance.AskToStay();
        return true;
    }

    public void Dispose()
    {
        Engine.Dispose();
        if (starting == null) return;
        // Not awaited here: what it awaits must not wait for this thread.
        Task.Run(async () => await Server.DisposeAsync()).GetAwaiter().GetResult();
    }
}
