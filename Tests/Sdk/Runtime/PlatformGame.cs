namespace Vantora.Tests.Runtime;

using System.Numerics;
using CopperKettle.Backend;
using Hollix;
using Vantora.Core;
using Vantora.Interop;
using Vantora.Pages;
using Vantora.Runtime;

/// <summary>As much of the game as the platform sees, with its real server. The program can be started again and again.</summary>
public sealed class PlatformGame : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("sdk-game-").FullName;
    RunningEngine? _engine;

    /// <param name="hasMember">Somebody has an account on this computer, so the log-in page asks who plays.</param>
    public PlatformGame(bool hasMember = false)
    {
        Server = LocalServer.Start(new ServerOptions { DataFolder = Path.Combine(_folder, "server"), ContentFolder = _folder, Port = 0 });
        if (hasMember)
        {
            Server.LetIn(new PreparedPlayer { Name = "Bea" });
            Server.Faults.Clear();
        }
        Start();
    }

    public LocalServer Server { get; }
    public RunningEngine Engine => _engine!;
    public ISdkManager Sdk { get; private set; } = null!;
    public List<SdkUserStateChangedEventArgs> Heard { get; } = [];
    public List<string> Requests { get; } = [];
    public string DataFolder => Path.Combine(_folder, "game");

    /// <summary>Nobody answers any more.</summary>
    public bool IsPlatformAway { get; set; }

    /// <summary>The page in the window, if there is one.</summary>
    public PageView? Page => Scenes.Find<PageView>();

    /// <summary>Ends the program, if it runs, and starts it again.</summary>
    public void Start()
    {
        _engine?.Dispose();
        Heard.Clear();
        Requests.Clear();
        _engine = new RunningEngine();
        (App.DataFolder, App.DeviceId) = (DataFolder, "0123456789abcdef0123456789abcdef");
        var content = Path.Combine(AppContext.BaseDirectory, "Content");
        Theme.Current = Theme.Load(Path.Combine(content, "Theme", "theme.json"));
        Sprites.Index(content);
        Templates.Index(content);
        Screen.Resize(1920, 1080);
        var send = Web.Sender;
        Web.Sender = (request, cancel) =>
        {
            Requests.Add($"{request.Method} {request.Url.Replace(Server.Address.ToString(), "/")}");
            return IsPlatformAway ? throw new HttpRequestException("nobody answers") : send(request, cancel);
        };
        DesktopJava.Register(DataFolder);
        DeepLinkReceiver.Initialize();
        Sdk = SdkManager.Instance;
        Sdk.UserStateChanged += Heard.Add;
    }

    public SdkResult Initialize() => Engine.Finish(Sdk.InitializeAsync(new SdkOptions
    {
        GameId = 376,
        Language = Language.en,
        EndpointSettings = EndpointSettings.At(Server.Address.ToString()),
    }));

    /// <summary>A started program with a player in it, who played before or is a guest now.</summary>
    public SdkUserProfile LetIn()
    {
        Assert.True(Initialize().IsSuccess);
        var player = Engine.Finish(Sdk.LoginAsync());
        Assert.True(player.IsSuccess, player.Message);
        Settle();
        return player.Value;
    }

    /// <summary>It stands still: a tap while it comes in would let go beside what it pressed.</summary>
    public PageView UntilPage(string name)
    {
        Engine.StepUntil(() => Page?.Name == name);
        Page!.Object.Child("page")!.Require<Entrance>().Finish();
        return Page;
    }

    /// <summary>Until everything that is on its way has arrived.</summary>
    public void Settle()
    {
        Engine.Step(3);
        Engine.StepUntil(() => Web.Running == 0);
        Engine.Step(3);
    }

    public void Tap(Vector2 pixel)
    {
        Pointer.Press(pixel);
        Engine.Step(2);
        Pointer.Release(pixel);
        Engine.Step(2);
    }

    public static void Press(Key key)
    {
        Keys.Press(key);
        Keys.Release(key);
    }

    public void Dispose()
    {
        _engine?.Dispose();
        Task.Run(async () => await Server.DisposeAsync()).Wait();
        Directory.Delete(_folder, recursive: true);
    }
}
