namespace NSTutorial.Model;

using NSTutorial.View;

/// <summary>A new shop: what its owner doesn't know yet is shut or out of sight.</summary>
public sealed class StartTutorial : TutorialStep
{
    public StartTutorial()
    {
        var holder = Tutorial.TutorialHolder;
        foreach (var button in Scenes.All<TutorialLockButton>().Where(b => b.Object.Active)) holder.AddLockButton(button.GetType());
        foreach (var thing in Scenes.All<TutorialHiddenGameObject>(includeInactive: true).ToArray()) holder.AddHiddenTypes(thing.GetType());
        Complete();
        Tutorial.StartTutorial(nameof(Crafting_01_Story_tut_01));
        Tutorial.StartTutorial(nameof(BuyCraftingSlotInfo));
        Tutorial.StartTutorial(nameof(BuyCraftingSlotGuide));
    }
}
