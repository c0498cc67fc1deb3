namespace NSTutorial.Model;

using NSCraft;
using NSInventory;

/// <summary>What is finished is taken from the workbench.</summary>
public abstract class PickUpStep<TNext> : TutorialStep where TNext : TutorialStep
{
    protected PickUpStep(string blueprintId, string task)
    {
        var craft = CraftController.Instance.Craft;
        bool IsOnBench() => craft.CraftedBlueprints.Exists(crafted => crafted.Blueprint.GetID() == blueprintId);
        Lead(new Way(CraftPlaces.Finished(blueprintId).Saying(task).Showing(blueprintId))
        {
            Waits = () => craft.CraftedBlueprints.Find(crafted => crafted.Blueprint.GetID() == blueprintId)?.IsCompleted != true,
            Missing = () => InventoryController.Instance.CanPutCraftedItemAmount(1) ? null : "TutorialNeedsStorage",
        });
        When(() => !IsOnBench(), GoOn<TNext>);
    }
}
