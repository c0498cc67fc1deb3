namespace NSCopperKettle.Start;

using NSCamera;
using NSMap;
using NSMap.View;

static class MapScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(MapController), typeof(CameraController)],
        OnMap = [typeof(MapBlockInput)],
    };
}
