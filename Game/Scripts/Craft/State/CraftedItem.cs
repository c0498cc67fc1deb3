namespace NSCraft.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Model;
using NSCustomer.Save;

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

    public Blueprint Blueprint => BlueprintRepository.Instance.GetByID(id)!;
    public BlueprintQuality BlueprintQuality => BlueprintQualityRepository.Instance.GetByID(quality)!;
    public Gold Gold => Blueprint.GoldValue;
    public int Power => Blueprint.Power;
    /// <summary>For the next better quality.</summary>
    public Crystal UpgradePrice => upgradePrice ?? Crystal.ValueOf(0);
    public Gold RepairGoldPrice => Gold.ValueOf(0);
    public Crystal RepairCrystalPrice => Crystal.ValueOf(0);

    public void OverideUpgradePrice(long amount) => upgradePrice = Crystal.ValueOf(amount);
    public void ForceQuality(BlueprintQuality better) => quality = better.GetID();
    public Energy SuggestEnergyPrice(CustomerInstance customer) => Blueprint.SuggestEnergy;
}

public sealed class CraftedItemStack : Stack<CraftedItem, CraftedItemStack>;
public sealed class CraftedItemBag : Bag<CraftedItemStack, CraftedItem, CraftedItemBag>;
