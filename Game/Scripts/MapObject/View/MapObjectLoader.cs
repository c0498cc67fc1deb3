namespace NSMapObject.View;

using NSAddressables;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSMap;
using NSMap.View;
using NSMapObject.Save;

/// <summary>Stands for a piece of furniture until its object is there.</summary>
public sealed class MapObjectLoader : NSCopperKettle.Base.View
{
    MapObjectInstance? awaited;

    public void LoadMapObject(MapObjectInstance instance)
    {
        awaited = instance;
        Object.Name = instance.GetID();
        MapObjectController.Instance.Attach(this);
        AddressablesController.Instance.GetPrefab(instance.PrefabId, Loaded);
    }

    void Loaded(SceneObject? template)
    {
        if (!IsAlive || template == null) return;
        var instance = awaited!;
        var piece = MapView.Instance.Put(template, MapController.Instance.GetWorldPosition(instance.OriginTile));
        piece.Require<IMapObject>().Setup(instance);
        MapObjectController.Instance.MapObjectCreated(instance);
        Object.Destroy();
    }

    [ObserverMethod]
    void OnRemoveMapObject(MapObjectInstance instance)
    {
        if (ReferenceEquals(instance, awaited)) Object.Destroy();
    }
}
