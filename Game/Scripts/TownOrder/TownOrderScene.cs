namespace NSCopperKettle.Start;

static class TownOrderScene
{
    public static readonly FeatureScene Main = new();
}
