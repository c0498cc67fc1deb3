namespace NSCopperKettle.Start;

using NSServer;

/// <summary>The scene "Loading": logs in, loads the profile and the tables, and leads into the shop.</summary>
static class LoadingScene
{
    static readonly (ScreenLayer Layer, string Template)[] views =
    [
        (ScreenLayer.Hud, "LoadingProgress"), (ScreenLayer.Windows, "LanguagesPanel"), (ScreenLayer.Popups, "LoadingErrorWindow"),
        (ScreenLayer.Popups, "UpdateGame"), (ScreenLayer.Popups, "DamageInfo"), (ScreenLayer.Popups, "VantoraDialog"),
    ];

    /// <summary>Reads its templates ahead, from any thread.</summary>
    public static void Prepare()
    {
        foreach (var (_, template) in views) Templates.Get(template);
    }

    public static Scene Build()
    {
        var scene = new Scene("Loading");
        var controllers = scene.Add(new SceneObject("Controllers"));
        foreach (var type in (Type[])[typeof(TaskController), typeof(ProfileController), typeof(ServerLogError), typeof(SoundController)])
            new SceneObject(type.Name, controllers).Add(type);
        ScreenLayers.Add(scene, views);
        return scene;
    }
}
