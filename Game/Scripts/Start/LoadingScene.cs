namespace NSCopperKettle.Start;

using NSServer;

/// <summary>The scene "Loading": logs in, loads the profile and the tables, and leads into the shop.</summary>
static class LoadingScene
{
    public static Scene Build()
    {
        var scene = new Scene("Loading");
        var controllers = scene.Add(new SceneObject("Controllers"));
        foreach (var type in (Type[])[typeof(TaskController), typeof(ProfileController), typeof(ServerLogError), typeof(SoundController)])
            new SceneObject(type.Name, controllers).Add(type);
        ScreenLayers.Add(scene,
        [
            (ScreenLayer.Hud, "LoadingProgress"), (ScreenLayer.Windows, "LanguagesPanel"), (ScreenLayer.Popups, "LoadingErrorWindow"),
            (ScreenLayer.Popups, "UpdateGame"), (ScreenLayer.Popups, "VantoraDialog"),
        ]);
        return scene;
    }
}
