namespace NSCopperKettle.Start;

using NSCamera;
using NSMap;

static class MapScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(MapController), typeof(CameraController)],
    };
}
