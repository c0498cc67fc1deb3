namespace NSMap.View;

using NSCamera;

/// <summary>The map of the scene "Main": the tilted floor, the ways to the shop, and the eye that sees it.</summary>
static class MapRoot
{
    /// <param name="views">Each gets an object of its own on the floor.</param>
    public static SceneObject[] Build(IEnumerable<Type> views)
    {
        var map = new SceneObject("Map");
        map.Transform.LocalRotation = MapPlane.Rotation;
        var street = new SceneObject("Street", map);
        var view = map.Add<MapView>();
        view.Set(ShopPath.AddAll(street));
        foreach (var type in views) new SceneObject(type.Name, map).Add(type);
        var camera = new SceneObject("Camera");
        camera.Add<Camera>().Size = 6.78f;
        camera.Add<CameraDrag>();
        return [camera, map];
    }
}
