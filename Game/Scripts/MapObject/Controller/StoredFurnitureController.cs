/*
 * Keeps a kind's pieces in a FurnitureHolder, turning the messages its base class has filtered by
 * type into moves in and out of the shop.
 */
namespace NSMapObject;

using NSMapObject.Save;

/// <summary>Furniture that is bought, stands in the shop or waits in storage.</summary>
public abstract class StoredFurnitureController<T, TInstance> : FurnitureController<T, TInstance>
    where T : StoredFurnitureController<T, TInstance>, new() where TInstance : MapObjectInstance
{
    protected abstract FurnitureHolder<TInstance> Holder { get; }
    public override IEnumerable<MapObjectInstance> Pieces => Holder.All;
    public override IEnumerable<MapObjectInstance> PiecesInShop => Holder.InShop;
    public override IEnumerable<MapObjectInstance> MissingPieces => Holder.Missing;
    protected override void Bought(TInstance piece) => Holder.AddToShop(piece);
    protected override void Restored(TInstance piece) => Holder.MoveInShop(piece);
    /// <summary>
    /// Reached through LoseFloor as well, when a piece has no floor at game start.
    /// </summary>
    protected override void Stored(TInstance piece) => Holder.MoveOutOfShop(piece);
}
