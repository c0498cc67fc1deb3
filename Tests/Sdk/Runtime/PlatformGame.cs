namespace Vantora.Tests.Runtime;

using CopperKettle.Backend;
using Hollix;
using Vantora.Core;
using Vantora.Interop;
using Vantora.Pages;

/// <summary>As much of the game as the platform sees, with its real server: a start of the program, and then another one.</summary>
public sealed class PlatformGame : IDisposable
{
    const int GameId = 376;

    readonly string _folder = Directory.CreateTempSubdirectory("sdk-game-").FullName;
    RunningEngine? _engine;

    public PlatformGame()
    {
        Server = LocalServer.Start(new ServerOptions { DataFolder = Path.Combine(_folder, "server"), ContentFolder = _folder, Port = 0 });
        Start();
    }

    public LocalServer Server { get; }
    public RunningEngine Engine => _engine!;
    public ISdkManager Sdk { get; private set; } = null!;
    public List<SdkUserStateChangeReason> Heard { get; } = [];
    public string DataFolder => Path.Combine(_folder, "game");

    /// <summary>The page in the window, if there is one.</summary>
    public PageView? Page => Scenes.Find<PageView>();

    /// <summary>Ends the program, if it runs, and starts it again.</summary>
    public void Start()
    {
        _engine?.Dispose();
        Heard.Clear();
        _engine = new RunningEngine();
        (App.DataFolder, App.DeviceId) = (DataFolder, "0123456789abcdef0123456789abcdef");
        var content = Path.Combine(AppContext.BaseDirectory, "Content");
        Sprites.Index(content);
        Theme.Current = Theme.Load(Path.Combine(content, "Theme", "theme.json"));
        Templates.Index(content);
        DesktopJava.Register(DataFolder);
        Screen.Resize(1920, 1080);
        Scenes.BuildWith(name => new Scene(name));
        Vantora.Runtime.DeepLinkReceiver.Initialize();
        Sdk = SdkManager.Instance;
        Sdk.UserStateChanged += change => Heard.Add(change.Reason);
    }

    public SdkResult Initialize() => Engine.Finish(Sdk.InitializeAsync(new SdkOptions
    {
        GameId = GameId,
        Language = Language.en,
        EndpointSettings = EndpointSettings.At(Server.Address.ToString()),
    }));

    public void UntilPage(string name) => Engine.StepUntil(() => Page?.Name == name);

    /// <summary>Starts the program's login and answers its page, if there is one.</summary>
    public SdkResult<SdkUserProfile> LogIn(string? press = null)
    {
        var login = Sdk.LoginAsync();
        if (press != null)
        {
            UntilPage("log-in");
            Page!.Press(press);
        }
        return Engine.Finish(login);
    }

    public void Dispose()
    {
        _engine?.Dispose();
        Server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        Directory.Delete(_folder, recursive: true);
    }
}
