namespace NSMapObject.Save;

using NSCopperKettle.Save;

/// <summary>Furniture of one kind. Pieces whose row is gone from the tables stay in the save unseen, and are back with their row.</summary>
public abstract class FurnitureHolder<T> : ShopHolder<T> where T : MapObjectInstance
{
    protected override bool IsKnown(T piece) => piece.IsKnown;
    public IEnumerable<T> Missing => inShop.Concat(outOfShop).Where(piece => !piece.IsKnown);
}
