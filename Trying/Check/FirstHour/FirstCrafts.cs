/*
 * Checks that a newcomer can craft the first sword, armour and robe with the workers, scrolls and
 * bins at hand, and that robes lead on to the next blueprint. The base class calls Look, which
 * reads the game's repositories and hands each condition to Must; a failed one is noted and the
 * rest still run. Needed and RoomIn compare costs with storage, and IsLearned follows blueprints
 * back to what unlocks them.
 */
namespace CopperKettle.Trying;

using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;
using NSResourceBin;
using NSWorker;

/// <summary>The first sword, armour and robe, and what is learned from them.</summary>
sealed class FirstCrafts : FirstHourRules
{
    const string Table = "Craft/Blueprint", Sword = "Sword_1_1", Armor = "Armor_1_1", Robe = "Robe_1_1", NextRobe = "Robe_2_1";

    /// <summary>
    /// Null for an unknown id. The checks below are written so that null fails them, through a
    /// pattern or "== true", and gives a message instead of an exception.
    /// </summary>
    static Blueprint? Row(string id) => BlueprintRepository.Instance.GetByID(id);

    protected override void Look()
    {
        foreach (var id in (string[])[Sword, Armor, Robe])
        {
            Must(Row(id) is { researchScrolls: 0 }, Table, $"\"{id}\" costs no research scroll");
            Must(Row(id)?.craftingUpgrades.Length > 0, Table, $"\"{id}\" has milestones");
        }
        foreach (var id in (string[])[Sword, Armor])
            Must(Row(id)?.requiredWorkers.All(w => w.GetID() == "Ember" && w.Value <= 1) == true, Table, $"Ember can make \"{id}\" at level 1");
        Must(
            Row(Robe)?.requiredWorkers.All(w => w.Value <= 1 && WorkerRepository.Instance.GetByID(w.GetID())?.buildingId == "Tailor Shop") == true,
            Table, $"the worker of the \"Tailor Shop\" can make \"{Robe}\" at level 1");
        Must(Row(Armor)?.type == "Armor", Table, $"\"{Armor}\" is an \"Armor\"");

        // Both costs are added because one bin has to hold them together: 8 for the sword and 12
        // for the armour need room for 20.
        var iron = Needed(Sword, "Iron") + Needed(Armor, "Iron");
        Must(RoomIn("Iron Bin") >= iron, "ResourceBin/ResourceBin", $"the first \"Iron Bin\" holds {iron} iron: a sword and an armour");

        // The robe's milestone that discovers the next robe. Its neededToLevel is used below as
        // the number of robes to be made.
        var learned = Row(Robe)?.craftingUpgrades.FirstOrDefault(m => m.Property is DiscoverBlueprint found && found.BlueprintId == NextRobe);
        Must(learned is { neededToLevel: >= 2 and <= 4 }, Table, $"two to four \"{Robe}\" lead to \"{NextRobe}\"");
        // At 5 leather a robe and a milestone at 3, the bin must hold 15. Without a milestone the
        // need is 0, so only the check above speaks of it.
        Must(RoomIn("Leather Bin") >= Needed(Robe, "Leather") * (learned?.neededToLevel ?? 0), "ResourceBin/ResourceBin", $"the first \"Leather Bin\" holds enough for them");
        Must(Row(NextRobe) is { researchScrolls: 1 } next && next.type == Row(Robe)?.type, Table, $"\"{NextRobe}\" costs one research scroll and is of the same type");

        var qualities = BlueprintQualityRepository.Instance.GetAll().Select(quality => quality.GetID()).ToArray();
        // The pattern wants at least three qualities, the first two by name and in this order; the
        // third may have any name.
        Must(qualities is ["Basic", "Fine", _, ..], "Craft/BlueprintQuality", "\"Basic\" and \"Fine\" come first, and a better one follows");
        foreach (var id in WorkerRepository.Instance.GetByID("Ember")?.blueprintUnlocks ?? [])
            Must(IsLearned(id), Table, $"\"{id}\" is learned from a sword or an armour: Ember is hired before anybody hears of it");
    }

    /// <summary>
    /// Adds up all parts of the cost with this resource; an unknown blueprint needs 0.
    /// </summary>
    static long Needed(string blueprint, string resource) => Row(blueprint)?.resourcesCost.Where(part => part.GetID() == resource).Sum(part => part.Value) ?? 0;
    /// <summary>
    /// Counts only the bin's first level, before any upgrade. A missing bin has room for 0, so it
    /// fails wherever something is needed.
    /// </summary>
    static int RoomIn(string bin) => ResourceBinRepository.Instance.GetByID(bin)?.Levels[0].StorageCap ?? 0;

    /// <summary>
    /// Goes from a blueprint to the one that unlocks it until it meets the sword or the armour. If
    /// the sword unlocks A and A unlocks B, B is followed to A and then to the sword, and true is
    /// returned. A blueprint that nothing unlocks ends the search with false.
    /// </summary>
    static bool IsLearned(string id)
    {
        // The limit ends the search if blueprints unlock each other in a circle. It also bounds a
        // real chain: the sword or armour must be among the first 20 ids looked at.
        for (var steps = 0; steps < 20; steps++)
        {
            if (id is Sword or Armor) return true;
            if (Row(id) is not { } row || BlueprintRepository.Instance.GetBlueprintUnlockerFor(row) is not { } from) return false;
            id = from.GetID();
        }
        return false;
    }
}
