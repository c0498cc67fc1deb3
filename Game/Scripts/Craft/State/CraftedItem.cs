namespace NSCraft.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Model;
using NSCustomer.Save;
using NSQuest;

/// <summary>One unit of a blueprint's goods in one quality. Both together are its identity.</summary>
public sealed class CraftedItem : Model
{
    public const string BasicQuality = "Basic";

    [Saved] string id = "";
    [Saved] string quality = "";
    [NotSaved] Crystal? upgradePrice;

    CraftedItem() { }

    public CraftedItem(string id, string quality)
    {
        this.id = id;
        this.quality = quality;
    }

    public CraftedItem(Blueprint blueprint, BlueprintQuality quality) : this(blueprint.GetID(), quality.GetID()) { }

    public string Id => id;
    public string Quality => quality;
    public override string GetID() => $"{id} {quality}";

    /// <summary>Its rows are in the tables. Others are kept, and seen again when the rows return.</summary>
    public bool IsKnown => BlueprintRepository.Instance.GetByID(id) != null && BlueprintQualityRepository.Instance.GetByID(quality) != null;
    public Blueprint Blueprint => BlueprintRepository.Instance.GetByID(id) ?? Blueprint.Nothing;
    public BlueprintQuality BlueprintQuality => BlueprintQualityRepository.Instance.GetByID(quality) ?? BlueprintQualityRepository.Instance.BasicQuality;
    float BasePrice => ItemTypeBasePriceRepository.Instance.GetByID(Blueprint.Type)?.Value ?? 0;

    /// <summary>What it is worth, to a player who may never have learned to make it.</summary>
    public Gold Gold => (CraftController.Instance.Craft.GetBlueprintHolder(id) ?? new BlueprintHolder(Blueprint)).GetGold(BlueprintQuality.ValueIncreases);
    public int Power => (int)(Blueprint.Power * BlueprintQuality.StatIncreases);

    /// <summary>For the next better quality.</summary>
    public Crystal UpgradePrice => upgradePrice ??= Crystal.ValueOf((long)MathF.Round(BasePrice * BlueprintQuality.UpgradePriceModifier * Blueprint.Tier, MidpointRounding.ToEven));
    public Gold RepairGoldPrice => Gold.ValueOf((long)(Gold.Value * QuestSystemRepository.Instance.QuestSystem.GearRepairMultiplier));
    public Crystal RepairCrystalPrice => Crystal.ValueOf((long)BasePrice);

    public void OverideUpgradePrice(long amount) => upgradePrice = Crystal.ValueOf(amount);
    public void ForceQuality(BlueprintQuality other) => quality = other.GetID();
    public Energy SuggestEnergyPrice(CustomerInstance customer) =>
        Energy.ValueOf((long)MathF.Round(Blueprint.suggestEnergy * customer.QuestHero.SkillShopSuggestEnergyModifier, MidpointRounding.ToEven));
}

public sealed class CraftedItemStack : Stack<CraftedItem, CraftedItemStack>;
public sealed class CraftedItemBag : Bag<CraftedItemStack, CraftedItem, CraftedItemBag>;
