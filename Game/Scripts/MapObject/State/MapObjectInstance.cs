namespace NSMapObject.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>A piece of furniture the player owns: which row it was made from, where it stands, whether it is turned.</summary>
public abstract class MapObjectInstance : Model
{
    [Saved] string id = "";
    [Saved] string mapObjectId = "";
    [Saved] Tile originTile = new(0, 0);
    [Saved] bool flip;

    protected MapObjectInstance() { }

    protected MapObjectInstance(string mapObjectId, Tile originTile)
    {
        id = Guid.NewGuid().ToString();
        this.mapObjectId = mapObjectId;
        this.originTile = originTile;
    }

    public override string GetID() => id;
    public string MapObjectId => mapObjectId;
    public Tile OriginTile => originTile;
    public bool IsFlipped => flip;
    public virtual string PrefabId => mapObjectId;

    public void SetOriginTile(Tile tile) => originTile = tile;
    public void Flip() => flip = !flip;
}
