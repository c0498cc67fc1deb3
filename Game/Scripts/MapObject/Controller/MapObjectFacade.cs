/*
 * Joins the pieces of the registered kinds and searches them. Nothing is kept: each call asks the
 * kinds again and builds a new list, so a result does not follow later purchases or storing.
 */
namespace NSMapObject;

using NSMapObject.Save;

/// <summary>All furniture of the player, whatever its kind.</summary>
public static class MapObjectFacade
{
    static IEnumerable<IFurnitureKind> Kinds => MapObjectController.Instance.Kinds;

    public static List<MapObjectInstance> AllMapObjectInstances => [.. Kinds.SelectMany(kind => kind.Pieces)];

    public static List<MapObjectInstance> AllMapObjectInstancesInShop => [.. Kinds.SelectMany(kind => kind.PiecesInShop)];

    /// <summary>What the shop's room for furniture counts.</summary>
    public static List<MapObjectInstance> MapObjectInstancesInShopThatOccupiedExpansionSpace =>
        AllMapObjectInstancesInShop.FindAll(piece => piece.TakesRoom);

    public static MapObjectInstance? GetMapObjectInstanceByMapObjectId(string mapObjectId) =>
        AllMapObjectInstances.Find(piece => piece.MapObjectId == mapObjectId);

    /// <summary>
    /// Null also for a piece the player owns but has in storage.
    /// </summary>
    public static MapObjectInstance? GetMapObjectInstanceInShop(string instanceId) =>
        AllMapObjectInstancesInShop.Find(piece => piece.GetID() == instanceId);
}
