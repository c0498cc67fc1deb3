/*
 * Waits at a piece's place in the list of objects while its template is fetched, then puts the
 * real piece on the map, sets it up, announces it and destroys itself. A failed fetch or the
 * removal of the piece also ends it.
 */
namespace NSMapObject.View;

using NSAddressables;
using NSCopperKettle.Base;
using NSMap.View;
using NSMapObject.Save;

/// <summary>Stands in for a piece of furniture until its object is there.</summary>
public sealed class MapObjectLoader : View
{
    MapObjectInstance mapObjectInstance = null!;

    public void LoadMapObject(MapObjectInstance instance)
    {
        mapObjectInstance = instance;
        Object.Name = instance.GetID();
        MapObjectController.Instance.Attach(this);
        AddressablesController.Instance.GetPrefab(instance.PrefabId, Loaded, Object.Destroy);
    }

    void Loaded(SceneObject? template)
    {
        // The answer can come after OnRemoveMapObject has destroyed this object; the piece must
        // not appear then.
        if (!IsAlive || template == null) return;
        var piece = MapView.Instance.Put(template);
        piece.Transform.LocalPosition = mapObjectInstance.MapPosition;
        // Setup comes before the announcement: MapObjectView starts listening there, and takes the
        // first MapObjectCreated for its piece as its own.
        piece.Require<IMapObject>().Setup(mapObjectInstance);
        MapObjectController.Instance.MapObjectCreated(mapObjectInstance);
        Object.Destroy();
    }

    [ObserverMethod]
    void OnRemoveMapObject(MapObjectInstance instance)
    {
        if (instance != mapObjectInstance) return;
        MapObjectSelectView.Instance.Deselect();
        Object.Destroy();
    }
}
