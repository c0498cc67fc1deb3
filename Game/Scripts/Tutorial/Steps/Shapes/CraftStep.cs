namespace NSTutorial.Model;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;

/// <summary>From the craft button to the blueprint's card. Whoever was quick has to clear the workbench first.</summary>
public abstract class CraftStep<TNext> : TutorialStep where TNext : TutorialStep
{
    protected CraftStep(string blueprintId, string task)
    {
        Hear(CraftController.Instance);
        Lead(
            CraftPlaces.Finished().If(() => !HasRoom),
            CraftPlaces.Blueprint(blueprintId).If(() => HasRoom),
            Place.On<CraftButton>().Saying(task).Showing(blueprintId).If(() => HasRoom));
    }

    static bool HasRoom => CraftController.Instance.Craft.FreeSlotCount > 0;

    /// <summary>Better luck comes later.</summary>
    [ObserverMethod]
    protected void OnCraftBlueprint(CraftedBlueprint crafted)
    {
        crafted.CraftedItem.ForceQuality(BlueprintQualityRepository.Instance.BasicQuality);
        UIController.Instance.ShowMainScreen();
        GoOn<TNext>();
    }
}
