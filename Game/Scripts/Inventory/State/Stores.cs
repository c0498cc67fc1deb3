namespace NSInventory.Save;

using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSRack;
using NSTrunk;

public sealed class Components : Storage<StringBag, StringStack, string>;

public sealed class Consumables : Storage<StringBag, StringStack, string>;

/// <summary>Finished goods. The furniture in the shop says how many there may be; what is stored away holds nothing.</summary>
public sealed class CraftedItems : Storage<CraftedItemBag, CraftedItemStack, CraftedItem>
{
    /// <summary>Ids of goods that are kept from racks and customers.</summary>
    [Saved] List<string> lockedItems = [];

    public int Capacity => TrunkController.Instance.Trunks.InShop.Sum(trunk => trunk.InventoryCap)
        + RackController.Instance.Racks.InShop.Sum(rack => rack.StorageCap);

    /// <summary>Also when so much room were gone.</summary>
    public bool FitWithout(int room) => Capacity - room >= Count();
}
