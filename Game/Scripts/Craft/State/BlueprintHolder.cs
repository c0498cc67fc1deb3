namespace NSCraft.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Model;
using NSWorker;
using NSWorker.Save;

/// <summary>A researched blueprint and what its milestones have made of it.</summary>
public sealed class BlueprintHolder : Model
{
    [Saved] string id = "";
    [Saved] int craftCount;
    /// <summary>Reached milestones, by level.</summary>
    [Saved] List<string> craftingUpgrades = [];
    Blueprint? blueprint;

    BlueprintHolder() { }
    public BlueprintHolder(Blueprint blueprint) => (this.blueprint, id) = (blueprint, blueprint.GetID());

    public override string GetID() => id;
    public bool IsKnown => (blueprint ??= BlueprintRepository.Instance.GetByID(id)) != null;
    public Blueprint Blueprint => IsKnown ? blueprint! : Blueprint.Nothing;
    public int CraftCount => craftCount;
    public List<string> CraftingUpgrades => [.. craftingUpgrades];
    public LevelProperty? NextCraftingUpgrade => Array.Find(Blueprint.craftingUpgrades, milestone => milestone.NeededToLevel > craftCount);
    public bool IsMaxCraftingUpgrades => NextCraftingUpgrade == null;

    public void AddCraftCount()
    {
        craftCount++;
        foreach (var milestone in Blueprint.craftingUpgrades)
        {
            if (craftCount < milestone.NeededToLevel || !craftingUpgrades.AddUnique(milestone.GetID())) continue;
            CraftController.Instance.CraftingUpgradeLevelUp(milestone.Property as CraftingUpgrade, this);
        }
    }

    /// <summary>Of the reached milestones.</summary>
    public List<T> GetLevelEffects<T>() => [.. craftingUpgrades.Select(level => Blueprint.GetCraftingUpgrade(level)?.Property).OfType<T>()];

    /// <summary>What one craft uses up now.</summary>
    public List<BlueprintRecipe> GetResourcesCost()
    {
        var parts = Blueprint.GetRecipe();
        var savings = GetLevelEffects<BlueprintResourceUpdate>();
        foreach (var part in parts) part.Amount += savings.Where(saving => saving.ResourceId == part.GetID()).Sum(saving => saving.Amount);
        return parts;
    }

    /// <summary>All of it or, when something is missing, nothing.</summary>
    public bool TakeResources()
    {
        var parts = GetResourcesCost();
        if (parts.Exists(part => !part.CanTake())) return false;
        foreach (var part in parts) part.Take();
        return true;
    }

    /// <summary>In seconds.</summary>
    public float GetCraftingTime()
    {
        var time = GetLevelEffects<BlueprintTimeUpdate>().Aggregate((float)Blueprint.CraftingTime, (seconds, milestone) => seconds * milestone.TimeModifier);
        return Blueprint.requiredWorkers.Select(row => WorkerController.Instance.Workers.GetWorker(row.GetID())).OfType<WorkerInstance>()
            .Aggregate(time, (seconds, worker) => seconds * worker.CraftingSpeedBonus);
    }

    /// <summary>Added to each chance of a better quality, as a part of it.</summary>
    public float GetQualityChanceBonus() => GetLevelEffects<BlueprintQualityChanceIncrease>().Sum(milestone => milestone.Amount - 1);

    public Gold GetGold(float qualityFactor) =>
        Gold.ValueOf((long)(GetLevelEffects<BlueprintValueIncrease>().Aggregate((float)Blueprint.gold, (value, milestone) => value * milestone.Amount) * qualityFactor));

    public bool HasRequiredWorkersLevel() => Blueprint.MissingWorker == null;
}
