namespace NSTutorial.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;

/// <summary>The hand over a button of the interface, and the page that the library shows.</summary>
public sealed class TutorialPanel : Hand
{
    [Authored] ImageText infoPanel;
    bool isTurned;

    protected override void WhenCreated() => TutorialController.Instance.Attach(this);

    [ObserverMethod] void OnShowTutorialButton(Button button) => PointAt(button);
    [ObserverMethod] void OnShowTutorialMapButton(Button button) => TakeAway();
    [ObserverMethod] void OnHideTutorialButton() => TakeAway();

    [ObserverMethod]
    void OnShowTutorialInfoPanel(string iconId, string textId)
    {
        isTurned = true;
        // A double click turns one page.
        Pointer.Renewed(infoPanel.Object);
        infoPanel.Setup(() => LocalizationRepository.GetText(textId), iconId);
    }

    /// <summary>It stays open for the next page: its ground shows the place it was opened in, without the list that has come since.</summary>
    void OnTapCloseInfoPanel()
    {
        isTurned = false;
        TutorialController.Instance.CloseTutorialInforPanel();
        if (!isTurned) infoPanel.Hide();
    }
}
