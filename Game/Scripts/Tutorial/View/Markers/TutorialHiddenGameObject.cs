namespace NSTutorial.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Save;

/// <summary>Something that would only distract a newcomer.</summary>
public abstract class TutorialHiddenGameObject : UIView
{
    /// <summary>Hides itself again whenever its screen shows it; the others are looked at once, when the game starts.</summary>
    [Authored] bool runOnStart;

    /// <summary>Before there is a player, nobody has to be spared anything.</summary>
    bool IsHidden => Profile.Instance.ProfileData?.TutorialHolder.HiddenGameObjects.Contains(GetType()) == true;

    protected override void WhenCreated()
    {
        TutorialController.Instance.Attach(this);
        if (!runOnStart) GameController.Instance.Attach(this);
    }

    protected override void WhenEnabled()
    {
        if (runOnStart && IsHidden) Hide();
    }

    [ObserverMethod]
    protected void OnInitializeTuorial()
    {
        GameController.Instance.Detach(this);
        if (IsHidden) Hide();
    }

    [ObserverMethod]
    protected void OnTutorialHideGameObject(Type marker)
    {
        if (marker == GetType()) Hide();
    }

    [ObserverMethod]
    protected void OnTutorialShowGameObject(Type marker)
    {
        if (marker == GetType()) Show();
    }
}

public sealed class TutorialHiddenGameObjectDiaryNotification : TutorialHiddenGameObject;
public sealed class TutorialHiddenGameObjectHaggling : TutorialHiddenGameObject;
public sealed class TutorialHiddenGameObjectHideUntilFinishTutorial : TutorialHiddenGameObject;
public sealed class TutorialHiddenGameObjectTaskNotification : TutorialHiddenGameObject;
