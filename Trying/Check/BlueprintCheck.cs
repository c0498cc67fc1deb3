namespace CopperKettle.Trying;

using CopperKettle.Backend;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;
using NSQuest;
using NSRack;
using NSWorker;

/// <summary>Everything that can be crafted has to be found, made and shown some day.</summary>
static class BlueprintCheck
{
    const string Path = "Craft/Blueprint.json";

    public static IEnumerable<string> Mistakes(ContentSnapshot content)
    {
        if (!content.Tables.TryGetValue(Path, out var table)) return [];
        var found = Found();
        return BlueprintRepository.Instance.GetAll().SelectMany((row, index) => Of(row, found.Contains(row.GetID()))
            .Select(text => $"{table.File}:{(index < table.RowLines.Count ? table.RowLines[index] : 1)}: {row.GetID()} {text}"));
    }

    /// <summary>What the first day teaches, what workers bring along, and all that the milestones of these reveal.</summary>
    static HashSet<string> Found()
    {
        var found = new HashSet<string>();
        var open = new Stack<string>(["Sword_1_1", "Armor_1_1", .. WorkerRepository.Instance.GetAll().SelectMany(worker => worker.BlueprintUnlocks)]);
        while (open.TryPop(out var id))
        {
            if (!found.Add(id) || BlueprintRepository.Instance.GetByID(id) is not { } row) continue;
            foreach (var next in row.CraftingUpgrades.Select(milestone => milestone.Property).OfType<DiscoverBlueprint>()) open.Push(next.BlueprintId);
        }
        return found;
    }

    static IEnumerable<string> Of(Blueprint row, bool isFound)
    {
        if (!isFound) yield return "is revealed by no milestone and no worker";
        if (!BlueprintCategoryRepository.Instance.GetAll().Any(category => category.List.Contains(row.Type))) yield return $"is a {row.Type}, which no category lists";
        if (ItemTypeBasePriceRepository.Instance.GetByID(row.Type) == null) yield return $"is a {row.Type}, which has no base price";
        if (!RackRepository.Instance.GetAll().Any(rack => rack.Slots.Exists(place => place.List.Contains(row.Type)))) yield return $"is a {row.Type}, which no rack takes";
        if (!Hollix.Sprites.Exists(row.Type + " Black")) yield return $"is a {row.Type}, which has no silhouette";
        foreach (var part in row.ComponentCost)
            if (QuestRepository.Instance.GetFirst(quest => quest.Component == part.GetID()) == null) yield return $"needs {part.GetID()}, which no quest brings";
        foreach (var needed in row.RequiredWorkers)
            if (WorkerRepository.Instance.GetByID(needed.GetID()) is { } worker && TopLevel(worker) < needed.Value) yield return $"needs {needed.GetID()} at level {needed.Value}, which her workshop never allows";

        var recipe = row.GetRecipe();
        foreach (var savings in row.CraftingUpgrades.Select(milestone => milestone.Property).OfType<BlueprintResourceUpdate>().GroupBy(saving => saving.ResourceId))
            if (recipe.Find(part => part.Id == savings.Key) is not { } part || part.Amount + savings.Sum(saving => saving.Amount) < 1)
                yield return $"saves more {savings.Key} than it takes";
    }

    static int TopLevel(NSWorker.Model.Worker worker) =>
        worker.Building.BuildingLevels.Select(level => level.Property).OfType<MaxWorkerLevel>().Where(cap => cap.WorkerId == worker.GetID()).Select(cap => cap.MaxLevel).DefaultIfEmpty(int.MaxValue).Max();
}
