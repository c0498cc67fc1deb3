namespace NSCraft;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCraft.Model;

public sealed class BlueprintRepository : JsonRepository<BlueprintRepository, Blueprint>
{
    protected override string JsonFile() => "Craft/Blueprint.json";

    /// <summary>Whose milestone makes this one known.</summary>
    public Blueprint? GetBlueprintUnlockerFor(Blueprint blueprint) => GetFirst(row => MilestoneFor(blueprint, row) != null);

    /// <summary>The milestone of one blueprint that reveals the other.</summary>
    public static LevelProperty? MilestoneFor(Blueprint revealed, Blueprint unlocker) =>
        Array.Find(unlocker.craftingUpgrades, milestone => milestone.Property is DiscoverBlueprint found && found.BlueprintId == revealed.GetID());

    /// <summary>What to craft first; nothing when no milestone reveals it.</summary>
    public Func<string>? GetUnlockText(Blueprint blueprint) => GetBlueprintUnlockerFor(blueprint) is not { } unlocker ? null
        : () => LocalizationRepository.GetText("CraftCountItem", $"{MilestoneFor(blueprint, unlocker)!.NeededToLevel}", LocalizationRepository.GetText(unlocker.GetID()));
}
