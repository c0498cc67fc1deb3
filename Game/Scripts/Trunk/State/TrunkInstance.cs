namespace NSTrunk.Save;

using NSCopperKettle.Model.Map;
using NSCopperKettle.View;
using NSInventory;
using NSMapObject.Save;
using NSTrunk.Model;

public sealed class TrunkInstance : FurnitureInstance<Trunk, TrunkStage, TrunkLevel>
{
    TrunkInstance() { }
    public TrunkInstance(Trunk trunk, Tile tile) : base(trunk.GetID(), tile) { }

    protected override Trunk? FindRow() => TrunkRepository.Instance.GetByID(MapObjectId);
    public Trunk Trunk => Row;
    public TrunkLevel TrunkLevel => CurrentLevel;
    public TrunkLevel NextTrunkLevel => NextLevel;
    public int InventoryCap => CurrentLevel.InventoryCap;

    public override string? WhyNotStored =>
        TrunkController.Instance.Trunks.InShop.Count <= 1 ? "NeedOneTrunkInShop"
        : InventoryController.Instance.CraftedItems.FitWithout(InventoryCap) ? null : "FreeUpInventory";
    public override MapObjectInside Inside => new("inventory", "StorageRoom", () => OpenSoon.Try(InventoryController.Instance.OpenInventoryPanel));
    public override string InfoKey => "TrunkInfo";
    public override IEnumerable<LevelValue> GetValues(int level) => [new("Storage", "Inventory size", Trunk.GetLevel(level).InventoryCap)];
}
