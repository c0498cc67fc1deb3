namespace NSMapObject.Save;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;

/// <summary>A piece of furniture the player owns: which row it was made from, where it stands, whether it is turned.</summary>
public abstract class MapObjectInstance : Model
{
    [Saved] string id = "";
    [Saved] string mapObjectId = "";
    [Saved] Tile originTile = new(0, 0);
    [Saved] bool flip;
    /// <summary>A turn in hand counts only when the piece is put down: a game closed meanwhile would begin with one piece inside another.</summary>
    [NotSaved] bool inHand, turned;

    protected MapObjectInstance() { }

    protected MapObjectInstance(string mapObjectId, Tile originTile)
    {
        id = Guid.NewGuid().ToString();
        this.mapObjectId = mapObjectId;
        this.originTile = originTile;
    }

    public override string GetID() => id;
    /// <summary>The tiles it covers where it stands.</summary>
    public abstract TileGrid TileGrid { get; }
    /// <summary>Names its object on the map and its picture in windows.</summary>
    public virtual string PrefabId => mapObjectId;

    public string MapObjectId => mapObjectId;
    public Tile OriginTile => originTile;
    public bool IsFlipped => flip != turned;
    public Vector3 MapPosition => new(originTile.X, originTile.Y, 0);

    public void SetOriginTile(Tile tile) => originTile = tile;
    public void Lift() => inHand = true;

    public void PutDown()
    {
        flip = IsFlipped;
        inHand = turned = false;
    }

    public void Flip()
    {
        if (inHand) turned = !turned;
        else flip = !flip;
    }

    protected TileGrid Footprint(int width, int height) => IsFlipped ? new TileGrid(height, width, originTile) : new TileGrid(width, height, originTile);
}
