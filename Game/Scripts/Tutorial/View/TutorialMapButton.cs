namespace NSTutorial.View;

using NSCopperKettle.Base;

/// <summary>The hand over what somebody in the shop says.</summary>
public sealed class TutorialMapButton : Hand
{
    protected override void WhenCreated() => TutorialController.Instance.Attach(this);

    [ObserverMethod] void OnShowTutorialMapButton(Button button) => PointAt(button);
    [ObserverMethod] void OnShowTutorialButton(Button button) => TakeAway();
    [ObserverMethod] void OnHideTutorialButton() => TakeAway();
}
