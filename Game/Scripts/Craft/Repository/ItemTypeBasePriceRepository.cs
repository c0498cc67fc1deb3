namespace NSCraft;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>Crystals for repairing a piece of each item type.</summary>
public sealed class ItemTypeBasePriceRepository : JsonRepository<ItemTypeBasePriceRepository, KeyFloatPair>
{
    protected override string JsonFile() => "Craft/ItemTypeBasePrice.json";
}
