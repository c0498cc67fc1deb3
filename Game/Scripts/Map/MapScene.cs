namespace NSCopperKettle.Start;

static class MapScene
{
    public static readonly FeatureScene Main = new();
}
