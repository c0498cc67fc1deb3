namespace NSCraft;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

public sealed class CraftingSlotRepository : JsonRepository<CraftingSlotRepository, Slot>
{
    protected override string JsonFile() => "Craft/CraftingSlot.json";
}
