namespace NSInventory.Save;

using NSConsumables;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft.Save;
using NSRack;
using NSTrunk;

/// <summary>Finds from quests.</summary>
public sealed class Components : Storage<StringBag, StringStack, string>
{
    /// <summary>For each of them.</summary>
    public int Capacity => TrunkController.Instance.Trunks.InShop.Sum(trunk => trunk.InventoryCap);
    public StringStack? GetComponentStack(string id) => Bag.Find(id);
}

public sealed class Consumables : Storage<StringBag, StringStack, string>
{
    protected override bool IsKnown(StringStack stack) => ConsumableRepository.Instance.GetByID(stack.Item) != null;
}

/// <summary>Finished goods. The furniture in the shop says how many there may be; what is stored away holds nothing.</summary>
public sealed class CraftedItems : Storage<CraftedItemBag, CraftedItemStack, CraftedItem>
{
    protected override bool IsKnown(CraftedItemStack stack) => stack.Item.IsKnown;

    /// <summary>Ids of goods that are kept from racks and customers.</summary>
    [Saved] List<string> lockedItems = [];

    public int Capacity => TrunkController.Instance.Trunks.InShop.Sum(trunk => trunk.InventoryCap)
        + RackController.Instance.Racks.InShop.Sum(rack => rack.StorageCap);

    /// <summary>Also when so much room were gone.</summary>
    public bool FitWithout(int room) => Capacity - room >= Count();

    /// <summary>What isn't locked.</summary>
    public List<CraftedItemStack> Available => [.. GetAllStacks().Where(stack => !IsCraftedItemLocked(stack.Item.GetID()))];
    public CraftedItemStack? GetCraftedItemStack(CraftedItem item) => Bag.Find(item);

    public bool IsCraftedItemLocked(string id) => lockedItems.Contains(id);
    public void LockItem(CraftedItem item) => lockedItems.AddUnique(item.GetID());
    public void UnlockItem(CraftedItem item) => lockedItems.Remove(item.GetID());
}
