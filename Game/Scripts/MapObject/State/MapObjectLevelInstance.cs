namespace NSMapObject.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Furniture that can be improved, level by level.</summary>
public abstract class MapObjectLevelInstance : MapObjectInstance
{
    [Saved] int level;

    protected MapObjectLevelInstance() { }
    protected MapObjectLevelInstance(string mapObjectId, Tile originTile) : base(mapObjectId, originTile) { }

    public int Level => level;
    public void LevelUp() => level++;
}
