namespace NSMapObject.Save;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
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
    /// <summary>Its row is in the tables.</summary>
    public abstract bool IsKnown { get; }
    /// <summary>Counts among the pieces for which the shop has room.</summary>
    public virtual bool TakesRoom => true;
    /// <summary>The key of what the player is told; none when it can be put into storage.</summary>
    public virtual string? WhyNotStored { [return: TextKey] get => null; }
    /// <summary>What is gone for good when it is put into storage, because nothing else in the shop holds it: its picture, and how much.</summary>
    public virtual (string SpriteId, long Amount) Loss => ("", 0);
    /// <summary>What the player may look into when the piece is chosen.</summary>
    public virtual MapObjectInside? Inside => null;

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

/// <summary>A button of a chosen piece: its picture, the key of its words, and what it opens.</summary>
public sealed record MapObjectInside([SpriteId] string SpriteId, [TextKey] string TextKey, Action Open);
