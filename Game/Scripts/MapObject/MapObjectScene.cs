/*
 * Gives a scene the furniture controller, with no views.
 */
namespace NSCopperKettle.Start;

using NSMapObject;

static class MapObjectScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(MapObjectController)],
    };
}
