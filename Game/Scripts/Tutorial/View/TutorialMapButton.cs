namespace NSTutorial.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSMapCharacter.View;

/// <summary>The hand over what somebody in the shop says.</summary>
public sealed class TutorialMapButton : Hand
{
    protected override void WhenCreated() => TutorialController.Instance.Attach(this);

    [ObserverMethod] void OnShowTutorialMapButton(Button button) => PointAt(button);
    [ObserverMethod] void OnShowTutorialButton(Button button) => TakeAway();
    [ObserverMethod] void OnHideTutorialButton() => TakeAway();

    /// <summary>As always in the shop, she can be pressed herself, not only her bubble.</summary>
    protected override bool IsMeant(Button button, Vector2 pixel) =>
        button.Object.InParents<MapCharacterBubble>()?.Speaker is { } speaker && Pointer.Beneath(pixel) == speaker.Object;
}
