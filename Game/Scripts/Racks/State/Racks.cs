namespace NSRack.Save;

using NSCraft.Save;
using NSMapObject.Save;

public sealed class Racks : FurnitureHolder<RackInstance>
{
    public List<CraftedItem> ItemsOnRacks => [.. inShop.SelectMany(rack => rack.Slots).Select(slot => slot.Value)];
}
