namespace NSTrunk.Model;

using NSCopperKettle.Model;
using NSMapObject.Model;

[ShownById(HasPicture = false)]
public sealed class Trunk : FurnitureForSale<TrunkStage, TrunkLevel>
{
    public IReadOnlyList<TrunkLevel> TrunkLevels => Levels;
    public override int InShopCount => TrunkController.Instance.Trunks.InShop.Count(piece => piece.MapObjectId == id);
}

public sealed class TrunkStage : ListModel<TrunkLevel>;

public sealed class TrunkLevel : MapObjectLevel
{
    [Saved] int inventoryCap;
    /// <summary>Goods, and pieces of each component, that it holds while it stands in the shop.</summary>
    public int InventoryCap => inventoryCap;
}
