namespace NSTutorial.View;

using NSCopperKettle;
using NSCopperKettle.Base;

/// <summary>Something that would only distract a newcomer.</summary>
public abstract class TutorialHiddenGameObject : UIView
{
    /// <summary>Hides itself again whenever its screen shows it; the others are looked at once, when the game starts.</summary>
    [Authored] bool runOnStart;

    bool IsHidden => TutorialController.Instance.TutorialHolder.HiddenGameObjects.Contains(GetType());

    protected override void WhenCreated()
    {
        TutorialController.Instance.Attach(this);
        GameController.Instance.Attach(this);
    }

    /// <summary>Not before the game has started: the buttons in it would never be created, and miss what shows them.</summary>
    protected override void WhenEnabled()
    {
        if (runOnStart && TutorialController.Instance.HasStarted && IsHidden) Hide();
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
