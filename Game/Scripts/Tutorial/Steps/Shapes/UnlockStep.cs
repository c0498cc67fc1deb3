namespace NSTutorial.Model;

using NSCraft;
using NSCraft.View;

/// <summary>A first blueprint costs nothing; the player reads what it is.</summary>
public abstract class UnlockStep<TNext> : TutorialStep where TNext : TutorialStep
{
    protected UnlockStep(string blueprintId)
    {
        var craft = CraftController.Instance.Craft;
        if (craft.GetBlueprintHolder(blueprintId) == null) CraftController.Instance.DiscoverBlueprint(blueprintId);
        When(() => craft.GetBlueprintHolder(blueprintId) != null && Tutorial.IsQuiet, () =>
        {
            // Whoever is quick is at the workbench already.
            if (Tutorial.FindObject<CraftPanel>() is { IsOpen: true }) GoOn<TNext>();
            else OnceInShop(GoOn<TNext>);
        });
    }
}
