namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSTutorial;

/// <summary>Leads to the main menu. Panels that fill the screen hide it meanwhile.</summary>
public sealed class TopMenu : MonoSingleton<TopMenu>
{
    [Authored] SceneObject menu;

    public void Show()
    {
        Object.SetActive(true);
        menu.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);
    /// <summary>Its place stays free.</summary>
    public void HideButton() => menu.SetActive(false);

    protected override void WhenCreated() =>
        Dot.On(this, "menu").Ask(() => Sign.Red(TutorialController.Instance.TutorialHolder.IsFinished && MainMenu.HasNews));

    void OnTapOpenMainMenu() => UIController.Instance.OpenMainMenu();
}
