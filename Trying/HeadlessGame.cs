namespace CopperKettle.Trying;

using System.Diagnostics;
using System.Numerics;
using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;
using NSCopperKettle;
using SkiaSharp;

/// <summary>
/// The real game without a window, for tests and pictures. It moves only when told to, and is played as a player plays it:
/// a tap goes through the pointer at the place of the object, and fails when something covers it.
/// </summary>
public sealed class HeadlessGame : IDisposable
{
    const double Frame = 1 / 60.0;

    /// <summary>A Wednesday in the middle of a month, so that no test depends on the day it runs. Logins last until then.</summary>
    public static readonly DateTime Today = new(2035, 5, 16, 10, 0, 0);

    readonly string folder;
    readonly Faults faults;
    readonly string content;
    readonly string language;
    GameHost host = null!;

    public LocalServer Server => host.Server;
    /// <summary>What goes wrong between game and server.</summary>
    public Faults Faults => faults;
    public Engine Engine => host.Engine;
    /// <summary>Warnings and errors since the start.</summary>
    public List<string> Complaints { get; } = [];

    HeadlessGame(string folder, Faults faults, string content, string language) =>
        (this.folder, this.faults, this.content, this.language) = (folder, faults, content, language);

    /// <summary>
    /// A game at its first screen: <c>using var game = HeadlessGame.Start("rich").OpenShop();</c>
    /// </summary>
    /// <param name="profile">Who plays; see <see cref="Profiles"/>.</param>
    public static HeadlessGame Start(
        string profile = "new", Faults? faults = null, int width = 1920, int height = 1080, int seed = 1, DateTime? date = null, string language = "en") =>
        Start(Profiles.Make(profile, language, date), faults, width, height, seed, date, language: language);

    /// <param name="player">Logged in without the page; none: whoever has played in the folder, else a new guest.</param>
    /// <param name="folder">Where the game keeps its things until it is disposed; none: anywhere.</param>
    /// <param name="content">The tables, texts and drawings; none: the project's.</param>
    /// <param name="language">What a new player chooses.</param>
    public static HeadlessGame Start(
        PreparedPlayer? player, Faults? faults = null, int width = 1920, int height = 1080, int seed = 1, DateTime? date = null, string? folder = null,
        string? content = null, string language = "en")
    {
        Screen.Resize(width, height);
        Chance.Seed(seed);
        var game = new HeadlessGame(folder ?? Directory.CreateTempSubdirectory("copper-kettle-").FullName, faults ?? new Faults(),
            content ?? GameHost.ContentFolder, language);
        game.Begin(date ?? Today, player);
        return game;
    }

    void Begin(DateTime now, PreparedPlayer? player)
    {
        Hollix.Engine.Current?.Dispose();
        Log.Output = null;
        Log.Written += line =>
        {
            if (line.Level == LogLevel.Info) return;
            lock (Complaints) Complaints.Add($"{line.Text}\n{(line.Level == LogLevel.Exception ? line.StackTrace : "")}".Trim());
        };
        host = new GameHost(new ServerOptions
        {
            DataFolder = folder,
            ContentFolder = content,
            Port = 0,
            Faults = faults,
            Clock = new GameClock(now),
        });
        if (player != null) Server.LetIn(player);
        host.Begin();
    }

    /// <summary>From the first screen into the shop.</summary>
    public HeadlessGame OpenShop()
    {
        Until(() => IsShown("LanguagesPanel/content") || IsShown("LoadingProgress/startGameButton"), "the end of loading");
        if (IsShown("LanguagesPanel/content")) Tap($"LanguagesPanel/{language}");
        Until(() => IsShown("LoadingProgress/startGameButton"), "the start button");
        Tap("LoadingProgress/startGameButton");
        Until(() => Scenes.Current?.Name == "Main" && !IsShown("SplashImageView"), "the shop");
        Run(0.5);
        return this;
    }

    /// <summary>The player closes the window, and plays on later: as it is saved on this computer.</summary>
    public void CloseAndPlayOn(TimeSpan later = default)
    {
        var now = host.Clock.GetUtcNow().UtcDateTime + later;
        Engine.Focus(false);
        Engine.Pause(true);
        Until(() => GameHost.IsSaved, "the end of saving");
        Engine.Quit();
        host.Dispose();
        Begin(now, null);
    }

    /// <summary>The program ends in the middle of whatever it does. What the server doesn't have by then is lost.</summary>
    /// <param name="meanwhile">What becomes of the player's files.</param>
    public void KillAndPlayOn(TimeSpan later = default, Action? meanwhile = null)
    {
        var now = host.Clock.GetUtcNow().UtcDateTime + later;
        host.Dispose();
        meanwhile?.Invoke();
        Begin(now, null);
    }

    // ---- time

    public void Run(double seconds)
    {
        for (var time = 0.0; time < seconds - Frame / 2; time += Frame) Engine.Step(Frame);
    }

    /// <summary>Lets time pass without looking at every frame of it.</summary>
    public void Skip(TimeSpan time)
    {
        var step = Math.Max(1, time.TotalSeconds / 1000);
        for (var left = time.TotalSeconds; left > 0; left -= step) Engine.Step(Math.Min(step, left));
    }

    /// <summary>
    /// Steps until the condition holds, for a minute of the game's time or of yours. While the server works, which takes real
    /// time, the game's own hardly passes: a busy computer changes nothing.
    /// </summary>
    public void Until(Func<bool> condition, string what = "")
    {
        const double limit = 60, blink = 0.001;
        var (start, waited) = (FrameTime.UnscaledNow, Stopwatch.StartNew());
        while (!condition())
        {
            if (FrameTime.UnscaledNow - start > limit || waited.Elapsed.TotalSeconds > limit)
                throw new TimeoutException($"It never came: {what}\n{string.Join('\n', Complaints.TakeLast(5))}");
            var isWaiting = Web.Running > 0 || !GameHost.IsSaved;
            if (isWaiting || FrameTime.UnscaledNow - start > 1) Thread.Sleep(1);
            Engine.Step(isWaiting ? blink : Frame);
        }
    }

    // ---- what is there

    public T Find<T>() where T : class => Scenes.All<T>().FirstOrDefault() ?? throw Missing(typeof(T).Name);

    /// <summary>"Window/button": below any object of the first name; shown ones go first.</summary>
    public SceneObject Object(string path)
    {
        var slash = path.IndexOf('/');
        var (first, rest) = slash < 0 ? (path, "") : (path[..slash], path[(slash + 1)..]);
        SceneObject? hidden = null;
        foreach (var root in Scenes.Roots.Reverse())
            foreach (var at in Named(root, first))
                if ((rest.Length == 0 ? at : at.Find(rest)) is { } found)
                {
                    if (found.Active) return found;
                    hidden ??= found;
                }
        return hidden ?? throw Missing(path);
    }

    static IEnumerable<SceneObject> Named(SceneObject at, string name)
    {
        if (at.Name == name) yield return at;
        foreach (var child in at.Children)
            foreach (var found in Named(child, name)) yield return found;
    }

    public bool IsShown(string path)
    {
        try
        {
            return Object(path).Active;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }

    public string Text(string path) => string.Join(' ', Object(path).All<Label>(includeInactive: false).Select(label => label.Text));

    /// <summary>Everything that can be read on the screen.</summary>
    public string Text() => string.Join('\n', Scenes.All<Label>().Where(label => label.Text.Length > 0).Select(label => label.Text));

    static InvalidOperationException Missing(string what) => new($"There is no '{what}' on the screen.");

    // ---- what a player does

    public void Tap(string path) => Tap(Object(path));

    public void Tap(SceneObject target)
    {
        if (!target.Active) throw new InvalidOperationException($"'{target.Path}' is hidden.");
        var cover = CoverOf(target);
        var at = PlaceOf(target);
        if (Vector2.Clamp(at, Vector2.Zero, Screen.Size) != at)
            throw new InvalidOperationException($"'{target.Path}' can't be tapped: it lies outside the window.");
        if (cover != null) throw new InvalidOperationException($"'{target.Path}' can't be tapped: '{cover.Path}' lies over it.");
        // What is just coming in is followed.
        TapAt(() => PlaceOf(target));
    }

    /// <summary>What lies over it, if anything. A player scrolls first to what is further down.</summary>
    public SceneObject? CoverOf(SceneObject target)
    {
        Run(Frame);
        for (var above = target.Parent; above != null; above = above.Parent)
            if (above.Get<ScrollView>() is { Enabled: true } view && target.Transform is RectTransform rect) view.Show(rect);
        return Pointer.At(PlaceOf(target)) is { } hit && !hit.IsPartOf(target) ? hit : null;
    }

    /// <summary>A hasty player: the second press follows whatever the first one has changed.</summary>
    public void DoubleTap(string path)
    {
        var at = PlaceOf(Object(path));
        Tap(path);
        TapAt(at, isSecond: true);
    }

    public void TapAt(Vector2 pixel, bool isSecond = false) => TapAt(() => pixel, isSecond);

    void TapAt(Func<Vector2> place, bool isSecond = false)
    {
        Pointer.Move(place());
        Engine.Step(Frame);
        var at = place();
        Pointer.Press(at, isSecond: isSecond);
        Engine.Step(Frame);
        Pointer.Release(at);
        Run(Frame * 2);
    }

    public void Drag(Vector2 from, Vector2 to, int steps = 10)
    {
        Pointer.Press(from);
        Engine.Step(Frame);
        for (var i = 1; i <= steps; i++)
        {
            Pointer.Move(Vector2.Lerp(from, to, (float)i / steps));
            Engine.Step(Frame);
        }
        Pointer.Release(to);
        Run(Frame * 2);
    }

    /// <summary>Notches of the wheel; up is closer.</summary>
    public void Turn(Vector2 at, int notches)
    {
        Pointer.Move(at);
        for (; notches != 0; notches -= Math.Sign(notches))
        {
            Pointer.Scroll(at, new Vector2(0, Math.Sign(notches)));
            Run(Frame * 2);
        }
    }

    public void Press(Key key)
    {
        Keys.Press(key);
        Keys.Release(key);
        Run(Frame * 2);
    }

    /// <summary>Chosen in the menu.</summary>
    public void Speak(string language)
    {
        LocalizationController.Instance.ChangeLanguage(language);
        Until(() => !LocalizationController.Instance.IsLoadingLanguage, "the other language");
    }

    public void Type(string text)
    {
        Keys.Type(text);
        Run(Frame);
    }

    /// <summary>The middle of an object in pixels.</summary>
    public static Vector2 PlaceOf(SceneObject target)
    {
        if (target.Transform is not RectTransform && target.All<MapSprite>().FirstOrDefault() is { } picture)
            return Camera.Main!.WorldToScreen(picture.Transform.ToWorld(new Vector3(picture.Middle, 0)));
        var middle = target.Transform is RectTransform rect ? (rect.Min + rect.Max) / 2 : Vector2.Zero;
        if (target.Transform.Canvas is { } canvas)
        {
            var at = Vector3.Transform(new Vector3(middle, 0), target.Transform.LocalToRoot);
            return canvas.ToScreen(new Vector2(at.X, at.Y));
        }
        return Camera.Main!.WorldToScreen(target.Transform.ToWorld(new Vector3(middle, 0)));
    }

    // ---- pictures

    public SKImage Picture()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Screen.Width, Screen.Height));
        Engine.Draw(surface.Canvas);
        return surface.Snapshot();
    }

    public void Shot(string file)
    {
        using var picture = Picture();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 90);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
