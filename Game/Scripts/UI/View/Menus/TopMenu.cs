namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSTutorial;

/// <summary>Leads to the main menu. Panels that fill the screen hide it meanwhile.</summary>
public sealed class TopMenu : MonoSingleton<TopMenu>
{
    [Authored] SceneObject menu;

    /// <summary>A task stands between level and counters; other words come under it.</summary>
    public bool IsMiddleTaken { get; set; }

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

    protected override void WhenEnabled() => Keys.Unused += PressKey;
    protected override void WhenDisabled() => Keys.Unused -= PressKey;

    /// <summary>Escape in the bare shop: no window wants it, and no bar either, for they hide the other menu.</summary>
    bool PressKey(Key key)
    {
        if (key != Key.Escape || !TutorialController.Instance.TutorialHolder.IsFinished) return false;
        if (!menu.Active || !BottomMenu.Instance.Object.Active || !Receivers.IsOpen(Receivers.MainUi)) return false;
        OnTapOpenMainMenu();
        return true;
    }

    void OnTapOpenMainMenu() => UIController.Instance.OpenMainMenu();
}
