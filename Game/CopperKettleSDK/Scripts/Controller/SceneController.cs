namespace NSCopperKettle;

using NSCopperKettle.Base;

/// <summary>Switches between the scenes "Loading" and "Main" and tells who asks that one came or went.</summary>
public sealed class SceneController : MonoController<SceneController>
{
    public bool IsMain => Scenes.Current?.Name.Contains("Main") == true;

    public void LoadLoadingScene() => Scenes.Load("Loading");

    public void LoadMainScene()
    {
        if (!IsMain) Scenes.Load("Main");
    }

    protected override void WhenEnabled()
    {
        Scenes.Loaded += Loaded;
        Scenes.Unloaded += Unloaded;
    }

    protected override void WhenDisabled()
    {
        Scenes.Loaded -= Loaded;
        Scenes.Unloaded -= Unloaded;
    }

    void Loaded(Scene scene) => NotifyAll("OnSceneLoaded", scene);
    void Unloaded(Scene scene) => NotifyAll("OnSceneUnloaded", scene);
}
