namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSServer;

/// <summary>Puts the game into a fresh engine: what lives as long as the program, and how its two scenes are built.</summary>
public static class GameStart
{
    static readonly Type[] persistent =
    [
        typeof(SceneController), typeof(TimerController), typeof(Server), typeof(Profile), typeof(LocalizationRepository),
    ];

    public static void Begin(Engine engine)
    {
        // One object that stays; everything on it is found from both scenes.
        var root = new SceneObject("Game");
        foreach (var type in persistent) new SceneObject(type.Name, root).Add(type);
        Scenes.Persistent.Add(root);
        Scenes.BuildWith(name => name == "Main" ? MainScene.Build() : LoadingScene.Build());
        engine.Start("Loading");
    }
}
