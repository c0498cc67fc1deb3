namespace NSCopperKettle.Start;

using System.Threading.Tasks;
using NSAddressables;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSLocalization.View;
using NSServer;
using NSServer.Model;
using NSVantora.View;
using Quillet;

/// <summary>Puts the game into a fresh engine: its content, what lives as long as the program, and how its two scenes are built.</summary>
public static class GameStart
{
    /// <summary>Found from both scenes: they hold the login, the clock, the texts and the profile.</summary>
    static readonly Type[] persistent =
    [
        typeof(SceneController), typeof(ServerController), typeof(TimerController), typeof(Profile), typeof(AddressablesController),
        typeof(FontPackages), typeof(LocalizationRepository), typeof(LocalizationController), typeof(Server),
    ];

    /// <summary>What the first screen may have to say before the player's own language arrives.</summary>
    static KeyStringPair[] firstTexts = [];

    /// <summary>Reads what the content folder holds. From any thread.</summary>
    public static void LoadContent()
    {
        // A second game in the same program finds everything as the first one left it.
        if (Templates.Folder != App.ContentFolder) ReadFiles(App.ContentFolder);
        Templates.NewButton = () => new SoundButton();
        Templates.NewToggle = () => new SoundToggle();
        Templates.BindText = (label, key, arguments) => label.SetLocalize(key, arguments);
        RemoteContent.Register("Preload", new SpriteDownload());
        RemoteContent.Register<SpriteAtlas>(AtlasFiles.Find);
        RemoteContent.Register<Sprite>(id => Sprites.Exists(id) ? () => Sprites.Find(id)! : null);
        RemoteContent.Register<StoryFiles.Source>(StoryFiles.Find);
        CommandKinds.Add<NSQuillet.FX.SpawnSoftBlur>();
        CommandKinds.Add<NSQuillet.Leave>();
        RemoteContent.Register<SceneObject>(FigureTemplates.Find);
        RemoteContent.Register<SceneObject>(FurnitureTemplates.Find);
        RemoteContent.Register<SceneObject>(ExpansionTemplates.Find);
        RemoteContent.Register<SceneObject>(key => Templates.Exists(key) ? () => Templates.Get(key) : null);
        RemoteContent.Register<SceneObject>(NSFlirt.View.IntroductionCard.Find);
        LoadingScene.Prepare();
    }

    static void ReadFiles(string folder)
    {
        // People and photos are sprites too, and may be there before the drawings.
        Sprites.Clear();
        Parallel.Invoke(
            () => Sprites.Read(folder),
            () => Theme.Current = Theme.Load(Path.Combine(folder, "Theme", "theme.json")),
            () => firstTexts = [.. ReadFirstTexts(folder, "Loading"), .. ReadFirstTexts(folder, "Language")],
            () =>
            {
                Shader.Index(folder);
                Sounds.Index(folder);
                Animations.Index(folder);
                StoryFiles.Index(Path.Combine(folder, "Story"));
                Templates.Index(folder);
            },
            () => People.Index(Path.Combine(folder, "Figures", "Parts")),
            () => Photo.Index(Path.Combine(folder, "Story", "Pictures.json")));
    }

    /// <summary>A text for when there is no game that could show one.</summary>
    public static string FirstText(string contentFolder, string key, params string[] values) =>
        LocalizationRepository.Fill(ReadFirstTexts(contentFolder, "Loading").First(text => text.GetID() == key).Value, values);

    /// <summary>In the computer's language, or in English.</summary>
    static IEnumerable<KeyStringPair> ReadFirstTexts(string folder, string feature)
    {
        var texts = Path.Combine(folder, feature, "Texts");
        var file = Path.Combine(texts, $"{App.SystemLanguage}.json");
        if (!File.Exists(file)) file = Path.Combine(texts, "en.json");
        return Json.Read<Dictionary<string, string>>(File.ReadAllText(file))!.Select(text => new KeyStringPair(text.Key, text.Value));
    }

    /// <summary>The first screen's pictures take longer than anything else at the start. They are made beside it, so that no shelf is empty.</summary>
    public static void PrepareFirstScreen() => Parallel.ForEach(Templates.Get("ShopWindow").All<Image>(), picture => picture.Prepare());

    /// <summary>The first text of a kind takes a hundred times as long to read as the next one. The login needn't wait for that.</summary>
    public static void PrepareLogin()
    {
        var saved = Json.Write(Json.Read<UserLoadedData>("""{"userProfile":{}}""")!);
        Json.Read<UserLoadedData>(saved);
        Json.Read<RepositoryDto<KeyStringPair>>("""{"repository":[{"id":"","value":""}]}""");
    }

    /// <summary>The content is loaded.</summary>
    public static void Begin(Engine engine)
    {
        VantoraLanguageOrder.Register();
        var root = new SceneObject("Game");
        foreach (var type in persistent) new SceneObject(type.Name, root).Add(type);
        Scenes.Persistent.Add(root);
        foreach (var text in firstTexts) LocalizationRepository.Instance.Add(text);
        Scenes.BuildWith(name => name == "Main" ? MainScene.Build() : LoadingScene.Build());
        engine.Start("Loading");
    }
}
