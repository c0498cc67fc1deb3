namespace NSMapObject;

using NSCopperKettle.Save;
using NSMapObject.Save;

/// <summary>Furniture that is bought, stands in the shop or waits in storage.</summary>
public abstract class StoredFurnitureController<T, TInstance> : FurnitureController<T, TInstance>
    where T : StoredFurnitureController<T, TInstance>, new() where TInstance : MapObjectInstance
{
    protected abstract ShopHolder<TInstance> Holder { get; }
    protected override IEnumerable<TInstance> PiecesInShop => Holder.InShop;
    protected override void Bought(TInstance piece) => Holder.AddToShop(piece);
    protected override void Restored(TInstance piece) => Holder.MoveInShop(piece);
    protected override void Stored(TInstance piece) => Holder.MoveOutOfShop(piece);
}
