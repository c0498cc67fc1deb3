namespace NSTutorial.View;

using NSCopperKettle.Base;

/// <summary>Takes the pointer and the keys away from a part of the game while the tutorial has the player's attention.</summary>
public sealed class TutorialBlockInput : View
{
    [Authored] string receiver = "";

    protected override void WhenCreated()
    {
        if (!TutorialController.Instance.IsInputEnabled) OnDisableInput();
        TutorialController.Instance.Attach(this);
    }

    [ObserverMethod] void OnDisableInput() => Receivers.Block(receiver, this);
    [ObserverMethod] void OnEnableInput() => Receivers.Release(receiver, this);

    [ObserverMethod]
    void OnEnableMapInput()
    {
        if (receiver == Receivers.MapObjects) OnEnableInput();
    }
}
