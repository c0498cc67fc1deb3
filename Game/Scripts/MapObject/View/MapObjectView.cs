namespace NSMapObject.View;

using NSMapObject.Save;

/// <summary>A piece of furniture on the map.</summary>
public sealed class MapObjectView : NSCopperKettle.Base.View, IMapObject
{
    [Authored] MapSprite picture;
    [Authored] Transform normal, flip;

    public MapObjectInstance MapObjectInstance { get; private set; }

    internal void Set(MapSprite sprite, Transform usual, Transform mirrored) => (picture, normal, flip) = (sprite, usual, mirrored);

    public void Setup(MapObjectInstance instance)
    {
        MapObjectInstance = instance;
        Place();
    }

    void Place()
    {
        picture.Object.SetParent((MapObjectInstance.IsFlipped ? flip : normal).Object, keepWorld: false);
        var grid = MapObjectInstance.TileGrid;
        Object.Require<DrawGroup>().Footprint = new System.Numerics.Vector2(grid.Width, grid.Height);
    }
}
