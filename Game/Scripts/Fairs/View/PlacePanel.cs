namespace NSFairs.View;

using NSCopperKettle.Base;

/// <summary>A place with its own music.</summary>
public abstract class PlacePanel : PanelView
{
    [Authored] string music = "";

    public override bool KeepsPlayer => true;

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
