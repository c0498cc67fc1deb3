namespace NSTutorial.View;

using NSCopperKettle.Base;

/// <summary>A button that stays shut until its turn comes. It can be seen.</summary>
public abstract class TutorialLockButton : TutorialButton
{
    /// <summary>For buttons that come later than the tutorial: what was saved counts at once.</summary>
    [Authored] bool runOnAwake;

    protected override void WhenCreated()
    {
        TutorialController.Instance.Attach(this);
        if (runOnAwake) Button.Interactable = TutorialController.Instance.TutorialHolder.IsButtonUnlocked(GetType().Name);
    }

    [ObserverMethod]
    protected void OnTutorialLockButton(Type marker)
    {
        if (marker == GetType()) Button.Interactable = false;
    }

    [ObserverMethod]
    protected void OnTutorialUnlockButton(Type marker)
    {
        if (marker == GetType()) Button.Interactable = true;
    }
}

public sealed class TutorialLockButtonCharacters : TutorialLockButton;
public sealed class TutorialLockButtonDesign : TutorialLockButton;
public sealed class TutorialLockButtonDiary : TutorialLockButton;
public sealed class TutorialLockButtonGacha : TutorialLockButton;
public sealed class TutorialLockButtonQuests : TutorialLockButton;
public sealed class TutorialLockButtonTasks : TutorialLockButton;
public sealed class TutorialLockButtonTown : TutorialLockButton;
