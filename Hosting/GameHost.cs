namespace CopperKettle.Hosting;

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
using Vantora.Runtime;

/// <summary>
/// The whole game: the engine, the game on it, and the local server that stands in for backend and platform. It has no window;
/// whoever starts it gives it one, or steps it by hand.
/// </summary>
public sealed class GameHost : IDisposable
{
    readonly Task<LocalServer> starting;
    readonly Task reading;
    readonly Task<string> knowing;

    public Engine Engine { get; } = new();
    public LocalServer Server => starting.GetAwaiter().GetResult();
    public TimeProvider Clock { get; }

    public GameHost(ServerOptions options)
    {
        Clock = options.Clock;
        App.DataFolder = options.DataFolder;
        App.ContentFolder = options.ContentFolder;
        App.Version = options.ApplicationVersion;
        if (App.CacheFolder.Length == 0) App.CacheFolder = CacheFolder();
        // The window can open meanwhile.
        _ = Task.Run(Fonts.Prepare);
        starting = Task.Run(() => LocalServer.Start(options));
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

    public static string ContentFolder => Path.Combine(AppContext.BaseDirectory, "Content");

    /// <summary>Builds the scene "Loading"; from here on the game runs with every step of the engine.</summary>
    public void Begin()
    {
        reading.GetAwaiter().GetResult();
        Connect(Server);
        DesktopJava.Register(App.DataFolder);
        App.DeviceId = knowing.GetAwaiter().GetResult();
        TellDamage();
        Engine.AfterFirstScene.Add(DeepLinkReceiver.Initialize);
        GameStart.Begin(Engine);
    }

    /// <summary>The pictures of the first screen are made while the rest starts.</summary>
    internal void PrepareFirstScreen() => reading.ContinueWith(_ => GameStart.PrepareFirstScreen(), TaskContinuationOptions.OnlyOnRanToCompletion);

    /// <summary>
    /// Names this installation; guests are known by it. Nothing of the computer is in it. When it is lost, the server still knows whose shop is here.
    /// </summary>
    string DeviceId()
    {
        const string key = "DeviceId";
        if (!Preferences.Has(key)) Preferences.Set(key, Server.GuestDevice() ?? Guid.NewGuid().ToString("N"));
        return Preferences.Get(key);
    }

    void TellDamage()
    {
        DamageInfo.News.Clear();
        foreach (var file in Server.Damaged) Tell(file);
        if (Preferences.KeptAs is { } preferences) Tell(new(preferences, preferences));
    }

    static void Tell(DamagedFile file)
    {
        DamageInfo.News.Add(file switch
        {
            { SavedAt: { } time } => ("ShopRescued", time),
            { IsShop: true } => ("ShopLost", ""),
            _ => ("SettingsRenewed", ""),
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

    /// <summary>Nothing is on its way that a closing game would lose.</summary>
    public static bool IsSaved => NSServer.Server.Instance is not { SavesInFlight: > 0 };

    /// <summary>The player wants to go, but the last moments could not be saved: the game asks what to do.</summary>
    public static bool AsksToStay()
    {
        // On the way into the shop there is nothing to lose yet.
        if (!SceneController.Instance.IsMain || !NSServer.Server.Instance.HasUnsavedProgress) return false;
        UIController.Instance.AskToStay();
        return true;
    }

    public void Dispose()
    {
        Engine.Dispose();
        // Not awaited here: what it awaits must not wait for this thread.
        Task.Run(async () => await Server.DisposeAsync()).GetAwaiter().GetResult();
    }
}
