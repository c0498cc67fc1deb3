namespace NSFairs.View;

using NSCopperKettle.View;

/// <summary>The place of a weekly fair, with its host. It closes when the fair is over.</summary>
public abstract class FairPanel : PlacePanel
{
    [Authored] string host = "";
    [Authored] CharacterPrefabHolder characterPrefabHolder;

    protected override void Enter()
    {
        if (!IsOpen) characterPrefabHolder.Setup(host, () => characterPrefabHolder.Object.First<Figure>()!.Play("Greeting"));
        base.Enter();
    }

    /// <param name="info">What became of what was not finished.</param>
    protected void Finish(string info)
    {
        if (!IsOpen) return;
        UIController.Instance.ShowMainScreen();
        UIController.Instance.OpenInfoTextWindow("FairOver", info);
    }
}
