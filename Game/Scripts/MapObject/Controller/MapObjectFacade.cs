namespace NSMapObject;

using NSCopperKettle.Save;
using NSMapObject.Save;

/// <summary>All furniture of the player, whatever its kind.</summary>
public static class MapObjectFacade
{
    static ProfileData Data => Profile.Instance.ProfileData!;

    public static List<MapObjectInstance> AllMapObjectInstances =>
        [.. Data.ResourceBins.All, .. Data.Racks.All, .. Data.Trunks.All, .. Data.Decorations.All, Data.CounterHolder];

    public static List<MapObjectInstance> AllMapObjectInstancesInShop =>
        [.. MapObjectInstancesInShopThatOccupiedExpansionSpace, .. Data.Decorations.InShop];

    /// <summary>What the shop's room for furniture counts: decorations don't.</summary>
    public static List<MapObjectInstance> MapObjectInstancesInShopThatOccupiedExpansionSpace =>
        [.. Data.ResourceBins.InShop, .. Data.Racks.InShop, .. Data.Trunks.InShop, Data.CounterHolder];

    public static MapObjectInstance? GetMapObjectInstanceByMapObjectId(string mapObjectId) =>
        AllMapObjectInstances.Find(piece => piece.MapObjectId == mapObjectId);

    public static MapObjectInstance? GetMapObjectInstanceInShop(string instanceId) =>
        AllMapObjectInstancesInShop.Find(piece => piece.GetID() == instanceId);
}
