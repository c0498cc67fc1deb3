namespace NSRack.Save;

using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.View;
using NSCraft.Save;
using NSInventory;
using NSMapObject.Save;
using NSRack.Model;

public sealed class RackInstance : FurnitureInstance<Rack, RackStage, RackLevel>
{
    /// <summary>What stands on it, by place.</summary>
    [Saved] List<KeyCraftedItemPair> slots = [];

    RackInstance() { }
    public RackInstance(Rack rack, Tile tile) : base(rack.GetID(), tile) { }

    protected override Rack? FindRow() => RackRepository.Instance.GetByID(MapObjectId);
    public Rack Rack => Row;
    public RackLevel RackLevel => CurrentLevel;
    public RackLevel NextRackLevel => NextLevel;
    public int EnergyCap => CurrentLevel.EnergyCap;
    public int StorageCap => CurrentLevel.StorageCap;

    public override string? WhyNotStored => InventoryController.Instance.CraftedItems.FitWithout(StorageCap) ? null : "FreeUpInventory";
    public override (string, long) Loss
    {
        get
        {
            var wallet = CurrenciesController.Instance;
            return (Energy.Id, wallet.GetValue(Energy.Id) + EnergyCap - wallet.MaxEnergy);
        }
    }
    public override MapObjectInside Inside => new("icon-goods", "Goods", () => OpenSoon.Try(() => RackController.Instance.OpenRackContentWindow(this)));
    public override string InfoKey => "RackInfo";
    public override IEnumerable<LevelValue> GetValues(int level) =>
        [new("Storage", "Storage capacity", Rack.GetLevel(level).StorageCap), new(Energy.Id, "MaxCharisma", Rack.GetLevel(level).EnergyCap)];

    /// <summary>The places that its stage and the stages before it opened.</summary>
    public List<ListModelString> CurrentSlots => [.. Row.stages.TakeWhile(stage => !ReferenceEquals(stage, Stage)).Append(Stage).SelectMany(stage => stage.slots)];

    public List<KeyCraftedItemPair> Slots => [.. slots];

    /// <summary>Puts it there, if a place is free for it.</summary>
    public bool CanPutOnRack(CraftedItem item)
    {
        var place = CurrentSlots.Find(place => place.List.Contains(item.Blueprint.Type) && !slots.Exists(taken => taken.GetID() == place.GetID()));
        if (place != null) RackController.Instance.PutOnRack(this, new KeyCraftedItemPair(place.GetID(), item));
        return place != null;
    }

    /// <summary>Takes it away, if it stands there.</summary>
    public bool CanRemoveFromRack(CraftedItem item)
    {
        var slot = slots.Find(slot => slot.Value == item);
        if (slot != null) RackController.Instance.RemoveFromRack(this, slot);
        return slot != null;
    }

    public void RemoveLockedItems(CraftedItem item)
    {
        while (CanRemoveFromRack(item)) { }
    }

    /// <summary>Nobody is told.</summary>
    public void ClearSlots() => slots.Clear();

    /// <summary>What isn't among these leaves it; the others are taken from the list. Nobody is told.</summary>
    public void KeepOnly(List<CraftedItem> held) => slots.RemoveAll(slot => !held.Remove(slot.Value));

    public void PutOnRack(KeyCraftedItemPair slot) => slots.Add(slot);
    public void RemoveFromRack(KeyCraftedItemPair slot) => slots.RemoveAll(taken => taken.GetID() == slot.GetID());
}
