namespace NSTutorial.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;

/// <summary>The hand over a button of the interface, and the page that the library shows.</summary>
public sealed class TutorialPanel : Hand
{
    [Authored] ImageText infoPanel;

    protected override void WhenCreated() => TutorialController.Instance.Attach(this);

    [ObserverMethod] void OnShowTutorialButton(Button button) => PointAt(button);
    [ObserverMethod] void OnShowTutorialMapButton(Button button) => TakeAway();
    [ObserverMethod] void OnHideTutorialButton() => TakeAway();
    [ObserverMethod] void OnShowTutorialInfoPanel(string iconId, string textId) => infoPanel.Setup(() => LocalizationRepository.GetText(textId), iconId);

    void OnTapCloseInfoPanel()
    {
        infoPanel.Hide();
        TutorialController.Instance.CloseTutorialInforPanel();
    }
}
