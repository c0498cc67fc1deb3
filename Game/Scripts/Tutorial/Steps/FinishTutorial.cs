namespace NSTutorial.Model;

using NSCopperKettle;

/// <summary>The shop is the player's. What hasn't been explained is explained at the first visit.</summary>
public sealed class FinishTutorial : TutorialStep
{
    public FinishTutorial()
    {
        Complete();
        Tutorial.StartTutorial(nameof(DiaryInfo));
        Tutorial.StartTutorial(nameof(TownInfo));
        Tutorial.StartTutorial(nameof(HagglingInfo));
        Tutorial.StartTutorial(nameof(TownClaimUpgrade));
        Tutorial.StartTutorial(nameof(QuestRewardInfo));
        Tutorial.StartTutorial(nameof(GameEventInfo));
        // Whatever a feature does with the news: nothing stays shut.
        TaskController.Instance.WaitForNextFrame().Then(Tutorial.TutorialHolder.ReleaseAll);
        Tutorial.FinishTutorial();
        Tutorial.TutorialHolder.ReleaseAll();
        UIController.Instance.ShowMainScreen();
    }
}
