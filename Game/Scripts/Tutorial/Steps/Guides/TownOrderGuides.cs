namespace NSTutorial.Model;

using NSCopperKettle.Base;
using NSTownOrder;

/// <summary>Marlo explains what he is here for, each time until the player has heard him out.</summary>
public sealed class TownOrderStory : TutorialStep
{
    public const string DialogueSceneId = "tut_TownOrder";

    public TownOrderStory() => Hear(TownOrderController.Instance);

    [ObserverMethod]
    void OnOpenTownOrderPanel()
    {
        Hear(DialogueController.Instance);
        DialogueController.Instance.PlayDialogue(DialogueSceneId);
    }

    [ObserverMethod]
    void OnDialogueCompleted(string scene)
    {
        if (scene != DialogueSceneId) return;
        Complete();
        TownOrderController.Instance.TownOrderHolder.TutorialCompleted();
        Tutorial.StartTutorial(nameof(TownOrderInfo));
    }
}

public sealed class TownOrderInfo : TutorialStep
{
    public TownOrderInfo() => Complete();
}
