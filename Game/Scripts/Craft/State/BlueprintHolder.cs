namespace NSCraft.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Model;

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
    public Blueprint Blueprint => blueprint ??= BlueprintRepository.Instance.GetByID(id)!;
    public int CraftCount => craftCount;
    public List<string> CraftingUpgrades => [.. craftingUpgrades];
    public LevelProperty? NextCraftingUpgrade => Array.Find(Blueprint.craftingUpgrades, milestone => !craftingUpgrades.Contains(milestone.GetID()));
    public bool IsMaxCraftingUpgrades => NextCraftingUpgrade == null;

    public void AddCraftCount() => craftCount++;
    public List<T> GetLevelEffects<T>() => [.. craftingUpgrades.Select(level => Blueprint.GetCraftingUpgrade(level)?.Property).OfType<T>()];
    public List<BlueprintRecipe> GetResourcesCost() => [];
    /// <summary>In seconds.</summary>
    public float GetCraftingTime() => Blueprint.CraftingTime;
    public float GetQualityChanceBonus() => 1;
    public Gold GetGold(float qualityFactor) => Blueprint.GoldValue;
    public bool HasRequiredWorkersLevel() => true;
}
