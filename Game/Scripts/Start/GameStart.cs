namespace NSCopperKettle.Start;

using NSAddressables;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSLocalization.View;
using NSServer;
using NSVantora.View;

/// <summary>Puts the game into a fresh engine: its content, what lives as long as the program, and how its two scenes are built.</summary>
public static class GameStart
{
    /// <summary>Found from both scenes: they hold the login, the clock, the texts and the profile.</summary>
    static readonly Type[] persistent =
    [
        typeof(SceneController), typeof(ServerController), typeof(TimerController), typeof(Profile), typeof(AddressablesController),
        typeof(FontPackages), typeof(LocalizationRepository), typeof(LocalizationController), typeof(Server),
    ];

    /// <summary>Reads what the content folder holds. The theme comes first: templates are written in its words.</summary>
    public static void LoadContent()
    {
        Theme.Current = Theme.Load(Path.Combine(App.ContentFolder, "Theme", "theme.json"));
        Sprites.Index(App.ContentFolder);
        Shader.Index(App.ContentFolder);
        Sounds.Index(App.ContentFolder);
        Animations.Index(App.ContentFolder);
        Templates.Index(App.ContentFolder);
        People.Index(Path.Combine(App.ContentFolder, "Figures", "Parts"));
        Templates.NewButton = () => new SoundButton();
        Templates.BindText = (label, key, arguments) => label.SetLocalize(key, arguments);
        RemoteContent.Register("Preload", new SpriteDownload());
        RemoteContent.Register<SceneObject>(FigureTemplates.Find);
        RemoteContent.Register<SceneObject>(key => Templates.Exists(key) ? () => Templates.Get(key) : null);
    }

    public static void Begin(Engine engine)
    {
        LoadContent();
        VantoraLanguageOrder.Register();
        var root = new SceneObject("Game");
        foreach (var type in persistent) new SceneObject(type.Name, root).Add(type);
        Scenes.Persistent.Add(root);
        Scenes.BuildWith(name => name == "Main" ? MainScene.Build() : LoadingScene.Build());
        engine.Start("Loading");
    }
}
