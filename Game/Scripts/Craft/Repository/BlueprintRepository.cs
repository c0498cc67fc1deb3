namespace NSCraft;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCraft.Model;

public sealed class BlueprintRepository : JsonRepository<BlueprintRepository, Blueprint>
{
    protected override string JsonFile() => "Craft/Blueprint.json";

    /// <summary>Whose milestone makes this one known.</summary>
    public Blueprint? GetBlueprintUnlockerFor(Blueprint blueprint) => GetFirst(row =>
        row.CraftingUpgrades.Any(milestone => milestone.Property is DiscoverBlueprint found && found.BlueprintId == blueprint.GetID()));
}
