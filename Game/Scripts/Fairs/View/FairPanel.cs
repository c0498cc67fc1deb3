namespace NSFairs.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>The place of a weekly fair, with its host and its music. It closes when the fair is over.</summary>
public abstract class FairPanel : PanelView
{
    [Authored] string music = "", host = "";
    [Authored] CharacterPrefabHolder characterPrefabHolder;

    protected void Enter()
    {
        if (!IsOpen)
        {
            SoundController.Instance.PlayMusic(music);
            characterPrefabHolder.Setup(host);
        }
        Open();
    }

    protected override void OnShowMainScreen()
    {
        if (IsOpen) SoundController.Instance.StopMusic(music);
        base.OnShowMainScreen();
    }

    /// <param name="info">What became of what was not finished.</param>
    protected void Finish(string info)
    {
        if (!IsOpen) return;
        UIController.Instance.ShowMainScreen();
        UIController.Instance.OpenInfoTextWindow("FairOver", info);
    }
}
