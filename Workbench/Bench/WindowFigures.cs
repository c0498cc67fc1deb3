namespace CopperKettle.Workbench;

using System.Diagnostics;
using System.Globalization;
using CopperKettle.Backend;
using CopperKettle.Hosting;
using CopperKettle.Trying;
using Hollix;
using Hollix.Desktop;

/// <summary>What can only be measured in a program of its own: this one starts itself again, and that one tells what it saw.</summary>
static class WindowFigures
{
    const int Starts = 5;

    public static readonly Measurement[] All =
    [
        new("start-ratio", "", 1.5, () => Median(() => Start("game")) / Median(() => Start("bare"))),
        new("start-button-ratio", "", 3, StartButton),
        new("idle-title-percent", "%", 2, () => Ask("idle-title")),
        new("idle-cpu-percent", "%", 3, () => Ask("idle-shop")),
        new("resident-mb", "MB", 350, () => Ask("hour")),
        new("hurry-mb", "MB", 650, () => Ask("hurry")),
    ];

    /// <summary>Seconds until the first picture is there.</summary>
    static double Start(string what, string folder = "") => Run(what, folder).Seconds;
    static double Ask(string what, string folder = "") => Run(what, folder).Answer;

    /// <summary>A returning player's way to the start button, beside a window of the engine with nothing in it.</summary>
    static double StartButton()
    {
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        Ask("first-visit", folder);
        var ratio = Median(() => Start("visit", folder)) / Median(() => Start("engine"));
        Directory.Delete(folder, recursive: true);
        return ratio;
    }

    static double Median(Func<double> measure) => Enumerable.Range(0, Starts).Select(_ => measure()).Order().ElementAt(Starts / 2);

    static (double Answer, double Seconds) Run(string what, string folder)
    {
        using var screen = new OwnScreen();
        if (!screen.IsThere) return (double.NaN, double.NaN);
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["measure", what, folder]) { RedirectStandardOutput = true, RedirectStandardError = true };
        if (screen.Name != null) start.Environment["DISPLAY"] = screen.Name;
        var time = Stopwatch.StartNew();
        using var program = Process.Start(start)!;
        program.ErrorDataReceived += (_, _) => { };
        program.BeginErrorReadLine();
        var answer = program.StandardOutput.ReadLine();
        time.Stop();
        program.WaitForExit();
        return (double.TryParse(answer, CultureInfo.InvariantCulture, out var value) ? value : double.NaN, time.Elapsed.TotalSeconds);
    }

    // ---- the other program

    public static int Measure(string what, string folder)
    {
        if (what is "game" or "visit") StartMemory.Use();
        switch (what)
        {
            case "bare":
                BareWindow.ShowOnce(() => Say(1));
                break;
            case "game":
                PlayNew();
                break;
            case "engine":
                using (var engine = new Engine())
                using (var window = new DesktopWindow(engine, "engine"))
                {
                    window.Shown += () => { Say(1); App.Quit(); };
                    Scenes.BuildWith(name => new Scene(name));
                    engine.Start("empty");
                    window.Run();
                }
                break;
            case "first-visit":
                Visit(folder, Profiles.Make("rich", date: DateTime.UtcNow));
                break;
            case "visit":
                Visit(folder, null);
                break;
            case "idle-title":
                Player.Play("rich", begun: _ => Watch(opensShop: false));
                break;
            case "idle-shop":
                Player.Play("taught", begun: _ => Watch(opensShop: true));
                break;
            case "hour":
                using (var game = HeadlessGame.Start("rich").OpenShop())
                {
                    for (var minute = 0; minute < 60; minute++)
                    {
                        for (var i = 0; i < 600; i++) game.Engine.Step(0.1);
                        using (game.Picture()) { }
                    }
                    Say(Environment.WorkingSet / 1e6);
                }
                break;
            case "hurry":
                Say(RushFigures.Memory());
                break;
        }
        return 0;
    }

    static void Say(double value) => Console.WriteLine(value.ToString(CultureInfo.InvariantCulture));

    static void PlayNew()
    {
        var folder = Directory.CreateTempSubdirectory("copper-kettle-").FullName;
        using (var host = new GameHost(new ServerOptions { DataFolder = folder, ContentFolder = GameHost.ContentFolder, Port = 0 }))
            GameWindow.Play(host, App.ProductName, window => window.Shown += App.Quit, () => Say(1));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Opens the game and closes it as soon as the start button is seen.</summary>
    static void Visit(string folder, PreparedPlayer? player)
    {
        using var host = new GameHost(new ServerOptions { DataFolder = folder, ContentFolder = GameHost.ContentFolder });
        if (player != null) host.Server.LetIn(player);
        GameWindow.Play(host, App.ProductName, window => window.Shown += () =>
        {
            if (Scenes.FindObject("startGameButton") is not { Active: true }) return;
            Say(1);
            App.Quit();
        });
    }

    static void Watch(bool opensShop) => Scenes.Persistent.Add(new SceneObject("watch")).Add<IdleWatch>().OpensShop = opensShop;

    /// <summary>Waits until nobody has anything left to do but the shop itself, and then looks at the processor for a while.</summary>
    sealed class IdleWatch : Component
    {
        /// <summary>Seconds before the measurement. Behind the title the shop's pictures are still being made ready.</summary>
        const double TitleCalm = 30, ShopCalm = 3;
        const double TitleLength = 5, ShopLength = 60;
        public bool OpensShop { get; set; }

        protected override void WhenStarted() => Repeat(0.5, 0.5, Look);

        void Look()
        {
            if (Scenes.FindObject("startGameButton") is not { Active: true } button) return;
            CancelCall(Look);
            if (OpensShop) button.Get<Button>()!.Click();
            // People come and go, so a shop takes longer.
            After(OpensShop ? ShopCalm : TitleCalm, () =>
            {
                var (used, time) = (Environment.CpuUsage.TotalTime, Stopwatch.StartNew());
                After(OpensShop ? ShopLength : TitleLength, () =>
                {
                    Say((Environment.CpuUsage.TotalTime - used) / time.Elapsed * 100);
                    App.Quit();
                });
            });
        }
    }
}
