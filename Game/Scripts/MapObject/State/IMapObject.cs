namespace NSMapObject.Save;

/// <summary>The component at the root of every furniture object on the map.</summary>
public interface IMapObject
{
    void Setup(MapObjectInstance instance);
}
