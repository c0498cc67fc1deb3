namespace NSCraft.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSResource;
using NSResource.Model;
using NSWorker;
using NSWorker.Model;

/// <summary>What can be crafted, from what, and what it brings.</summary>
[ShownById]
public sealed class Blueprint : Model
{
    /// <summary>Of a piece whose row is gone.</summary>
    public static readonly Blueprint Nothing = new();

    [TextKey] public string id = "";
    [TextKey, TextKey("_many"), SpriteId] public string type = "";
    public int tier, researchScrolls, gold, experience, workerXP;
    [AtLeast(1)] public int craftingTime;
    [Refers<Resource>] public KeyIntPair[] resourcesCost = [];
    /// <summary>Finds from quests.</summary>
    [TextKey, SpriteId] public List<KeyIntPair> componentCost = [];
    [Refers<Blueprint>] public List<RecipeCraftedItem> craftedItemsCost = [];
    /// <summary>Workers and the level they need.</summary>
    [Refers<Worker>] public KeyIntPair[] requiredWorkers = [];
    public LevelProperty[] craftingUpgrades = [];
    public int discountEnergy, surchargeEnergy, suggestEnergy, speedUpEnergy, power;
    [TextKey] public List<string> blueprintInfos = [];

    public override string GetID() => id;
    public string Type => type;
    public int Tier => tier;
    public ResearchScroll ResearchScrolls => ResearchScroll.ValueOf(researchScrolls);
    public Gold GoldValue => Gold.ValueOf(gold);
    public int CraftingTime => craftingTime;
    public int Experience => experience;
    public int WorkerXP => workerXP;
    public List<KeyIntPair> ResourcesCost => [.. resourcesCost];
    public List<KeyIntPair> ComponentCost => [.. componentCost];
    public List<RecipeCraftedItem> CraftedItemsCost => [.. craftedItemsCost];
    public List<KeyIntPair> RequiredWorkers => [.. requiredWorkers];
    public List<LevelProperty> CraftingUpgrades => [.. craftingUpgrades];
    public Energy DiscountEnergy => Energy.ValueOf(discountEnergy);
    public Energy SurchargeEnergy => Energy.ValueOf(surchargeEnergy);
    public Energy SuggestEnergy => Energy.ValueOf(suggestEnergy);
    public Energy SpeedUpEnergy => Energy.ValueOf(speedUpEnergy);
    public int Power => power;
    public List<string> BlueprintInfos => [.. blueprintInfos];

    /// <summary>What it needs without any milestone.</summary>
    public List<BlueprintRecipe> GetRecipe() =>
    [
        .. resourcesCost.Select(part => new BlueprintRecipeResource(part.GetID(), part.Value)),
        .. componentCost.Select(part => new BlueprintRecipeComponent(part.GetID(), part.Value)),
        .. craftedItemsCost.Select(part => new BlueprintRecipeCraftedItem(part.GetID(), part.amount)),
    ];

    /// <summary>Who isn't hired or hasn't learned enough, with the level she needs.</summary>
    IEnumerable<KeyIntPair> MissingWorkers =>
        requiredWorkers.Where(needed => !(WorkerController.Instance.Workers.GetWorker(needed.GetID())?.Level >= needed.Value));

    public KeyIntPair? MissingWorker => MissingWorkers.FirstOrDefault();

    /// <summary>What stands between knowing and making it: people and parts, but nothing that the bins fill up by themselves.</summary>
    public string GetMissingText() => string.Join(", ", MissingWorkers.Select(GetWorkerText).Concat(GetRecipe()
        .Where(part => part is BlueprintRecipeResource ? ResourceController.Instance.Resources.GetResourceInstance(part.Id) == null : !part.CanTake())
        .Select(part => LocalizationRepository.GetText(part.Id, $"{part.Amount}"))));

    /// <summary>"Ember at level 5".</summary>
    public static string GetWorkerText(KeyIntPair needed) =>
        LocalizationRepository.GetText("RequiresWorkerLevel", LocalizationRepository.GetText(needed.GetID()), $"{needed.Value}");

    /// <param name="id">The milestone's level, as the saved list names it.</param>
    public LevelProperty? GetCraftingUpgrade(string id) => Array.Find(craftingUpgrades, milestone => milestone.GetID() == id);
}

/// <summary>Finished goods that go into others.</summary>
public sealed class RecipeCraftedItem : Model
{
    [Refers<Blueprint>] public string id = "";
    public int amount;
    public override string GetID() => id;
}
