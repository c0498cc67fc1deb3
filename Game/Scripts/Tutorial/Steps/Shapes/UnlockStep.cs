namespace NSTutorial.Model;

using NSCraft;

/// <summary>A first blueprint costs nothing; the player reads what it is.</summary>
public abstract class UnlockStep<TNext> : TutorialStep where TNext : TutorialStep
{
    protected UnlockStep(string blueprintId)
    {
        var craft = CraftController.Instance.Craft;
        if (craft.GetBlueprintHolder(blueprintId) == null) CraftController.Instance.DiscoverBlueprint(blueprintId);
        When(() => craft.GetBlueprintHolder(blueprintId) != null, () => OnceInShop(GoOn<TNext>));
    }
}
