using Hollix;
using Hollix.Desktop;

using var engine = new Engine();
App.CacheFolder = "/tmp/ck/cache";
var content = Path.Combine(AppContext.BaseDirectory, "Content");
Sprites.Index(content);
Theme.Current = Theme.Load(content + "/Theme/theme.json");
Templates.Index(content);
Scenes.BuildWith(n => { var s = new Scene(n); var c = new SceneObject("canvas", null, true); c.Add<ScreenCanvas>(); Templates.Create("LoadingProgress", c); s.Add(c); return s; });
try
{
    using var window = new DesktopWindow(engine, "Copper Kettle");
    Console.WriteLine(window.Drawing);
    engine.Start("Loading");
    window.Run();
    return 0;
}
catch (NoDisplayException error)
{
    Console.Error.WriteLine($"Copper Kettle needs a screen to open its window on: {error.Message}");
    return 1;
}
