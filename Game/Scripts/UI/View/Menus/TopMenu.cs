namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSTutorial;

/// <summary>Leads to the main menu. Panels that fill the screen hide it meanwhile.</summary>
public sealed class TopMenu : MonoSingleton<TopMenu>
{
    public void Show() => Object.SetActive(true);
    public void Hide() => Object.SetActive(false);

    protected override void WhenCreated() =>
        Dot.On(this, "menu").Ask(() => Sign.Red(TutorialController.Instance.TutorialHolder.IsFinished && MainMenu.HasNews));

    void OnTapOpenMainMenu() => UIController.Instance.OpenMainMenu();
}
