namespace NSTutorial.Save;

using NSTutorial.Model;

/// <summary>Which steps run, and what they lock and hide: all by the names of their classes.</summary>
public sealed class TutorialHolder
{
    /// <summary>Steps of older saves, and what takes their place.</summary>
    static readonly Dictionary<string, string> replacedTutorials = new()
    {
        ["Quests_01_Story_tut_07"] = "Quests_02_HireVirid",
        ["Quests_02_HireBlair"] = "Quests_02_HireVirid",
        ["Quests_03_EquipBlair"] = "Quests_02_HireVirid",
    };

    [Saved] bool finished;
    [Saved] List<string> tuturials = [], lockedButtons = [], hiddenGameObjects = [];

    public bool IsFinished => finished;
    /// <summary>Their order is that of their start.</summary>
    public IReadOnlyList<string> Tutorials => tuturials;
    public List<Type?> HiddenGameObjects => [.. hiddenGameObjects.Select(MarkerOf)];
    public bool IsButtonUnlocked(string marker) => !lockedButtons.Contains(marker);

    // ---- steps

    public void AddTutorial(string name) => tuturials.AddUnique(name);
    public void Completed(string name) => tuturials.Remove(name);
    public void FinishTutorial() => finished = true;

    public void StartTutorial(string name)
    {
        AddTutorial(name);
        CreateInstance(name);
    }

    /// <summary>Its constructor runs the step, which lives as long as what it listens to.</summary>
    public void CreateInstance(string name)
    {
        if (replacedTutorials.TryGetValue(name, out var replacement))
        {
            Completed(name);
            StartTutorial(replacement);
        }
        else if (TutorialStep.Find(name) is { } step) Activator.CreateInstance(step);
        else
        {
            Log.Warning($"TutorialHolder: tutorial step '{name}' no longer exists; dropping it.");
            Completed(name);
        }
    }

    /// <summary>Every start goes on with what was saved.</summary>
    public void Reinstance()
    {
        if (finished) ReleaseAll();
        foreach (var name in tuturials.ToArray()) CreateInstance(name);
        foreach (var name in lockedButtons)
            if (MarkerOf(name) is { } marker) TutorialController.Instance.LockButton(marker);
        if (finished || tuturials.Exists(TutorialStep.IsMain)) return;
        Log.Error(
            $"TutorialHolder: unfinished tutorial has no main step to resume (saved: {string.Join(", ", tuturials)}); finishing it.");
        CreateInstance("FinishTutorial");
    }

    // ---- what opens later

    static Type? MarkerOf(string name) => typeof(TutorialHolder).Assembly.GetType($"NSTutorial.View.{name}");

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

    /// <summary>Nothing stays shut behind somebody who has finished, wherever it was when the tutorial ended.</summary>
    public void ReleaseAll()
    {
        foreach (var name in lockedButtons.ToArray())
            if (MarkerOf(name) is { } marker) RemoveLockButton(marker);
        foreach (var name in hiddenGameObjects.ToArray())
            if (MarkerOf(name) is { } marker) RemoveHiddenTypes(marker);
        lockedButtons.Clear();
        hiddenGameObjects.Clear();
    }
}
