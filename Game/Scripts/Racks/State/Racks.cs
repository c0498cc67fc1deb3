namespace NSRack.Save;

using NSCraft.Save;
using NSMapObject.Save;

public sealed class Racks : FurnitureHolder<RackInstance>
{
    /// <summary>The row of a placed rack is gone from the tables: nobody knows what it held.</summary>
    public bool IsRackMissing => inShop.Exists(rack => !rack.IsKnown);
    public List<CraftedItem> ItemsOnRacks => [.. inShop.SelectMany(rack => rack.Slots).Select(slot => slot.Value)];
}
