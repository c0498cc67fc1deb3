namespace NSTutorial.Save;

/// <summary>Which steps run and what they lock and hide. All of them are saved by the names of their classes.</summary>
public sealed class TutorialHolder
{
    [Saved] bool finished;
    [Saved] List<string> tuturials = [], lockedButtons = [], hiddenGameObjects = [];

    /// <summary>Until there are steps, everybody has finished them.</summary>
    public bool IsFinished => true;
    public List<Type?> HiddenGameObjects => [];
    public bool IsButtonUnlocked(string marker) => !lockedButtons.Contains(marker);

    public void AddTutorial(string name) => tuturials.AddUnique(name);
    public void Completed(string name) => tuturials.Remove(name);
    public void StartTutorial(string name)
    {
        AddTutorial(name);
        CreateInstance(name);
    }

    public void CreateInstance(string name) { }
    public void FinishTutorial() => finished = true;
    public void Reinstance() { }

    public void AddLockButton(Type marker)
    {
        lockedButtons.AddUnique(marker.Name);
        TutorialController.Instance.LockButton(marker);
    }

    public void RemoveLockButton(Type marker)
    {
        lockedButtons.Remove(marker.Name);
        TutorialController.Instance.UnlockButton(marker);
    }

    public void AddHiddenTypes(Type marker)
    {
        hiddenGameObjects.AddUnique(marker.Name);
        TutorialController.Instance.HideGameObject(marker);
    }

    public void RemoveHiddenTypes(Type marker)
    {
        hiddenGameObjects.Remove(marker.Name);
        TutorialController.Instance.ShowGameObject(marker);
    }
}
