namespace NSFairs.View;

using NSCopperKettle.Base;

/// <summary>A place with its own music.</summary>
public abstract class PlacePanel : PanelView
{
    /// <summary>The player is away from the shop, at a place where a game may be going on.</summary>
    public static bool IsAnyOpen => Scenes.All<PlacePanel>().Any(panel => panel.IsOpen);

    [Authored] string music = "";

    protected virtual void Enter()
    {
        if (!IsOpen) SoundController.Instance.PlayMusic(music);
        Open();
    }

    [ObserverMethod]
    protected override void OnShowMainScreen()
    {
        if (IsOpen) SoundController.Instance.StopMusic(music);
        base.OnShowMainScreen();
    }
}
