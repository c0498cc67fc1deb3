namespace NSTutorial.Model;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;

/// <summary>From the craft button to the blueprint's card.</summary>
public abstract class CraftStep<TNext> : TutorialStep where TNext : TutorialStep
{
    protected CraftStep(string blueprintId, string task)
    {
        Hear(CraftController.Instance);
        Lead(CraftPlaces.InPanel(CraftPlaces.Blueprint(blueprintId), Place.On<CraftButton>().Saying(task).Showing(blueprintId)));
    }

    /// <summary>Better luck comes later.</summary>
    [ObserverMethod]
    protected void OnCraftBlueprint(CraftedBlueprint crafted)
    {
        crafted.CraftedItem.ForceQuality(BlueprintQualityRepository.Instance.BasicQuality);
        UIController.Instance.ShowMainScreen();
        GoOn<TNext>();
    }
}
