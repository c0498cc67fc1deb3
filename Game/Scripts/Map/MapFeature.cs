namespace NSCopperKettle.Start;

using NSCamera;
using NSMap;
using NSMap.View;

static class MapFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(MapController), typeof(CameraController)],
        OnMap = [typeof(MapBlockInput)],
    };
}
